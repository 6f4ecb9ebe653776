import { z } from 'zod'
import { normalizeEmail, WHATSAPP_EN_UZUN } from '@/domain'
import { IsoDateTime, MoneyField, metin } from '../alanlar'
import { PlaceFilter } from './arkaOfis'

// Writing to listed shops: campaigns, their limits and settings, and the WhatsApp answers.

export const CAMPAIGN_MESSAGE_STATUSES = [
  'scheduled',
  'queued',
  'paused',
  'sent',
  'failed',
  'skipped',
] as const
/** The most rows that a campaign's detail lists. */
export const CAMPAIGN_DETAIL_LIMIT = 500
export const CAMPAIGN_ACTIONS = ['pause', 'resume', 'retry'] as const

export const WHATSAPP_MESSAGE_KINDS = ['in', 'campaign', 'reply'] as const
/** The most rows that a WhatsApp chat lists. */
export const WHATSAPP_CHAT_LIMIT = 500

const alicilar = {
  filter: PlaceFilter.omit({ hidden: true }),
  skipMembers: z.boolean().default(true),
  /** Leaves out whoever was written to within this many days. */
  recentDays: z.number().int().min(0).max(365).default(30),
  scheduledFor: IsoDateTime.nullable().default(null),
  /** Only these addresses or numbers. */
  only: z.array(z.string().max(320)).min(1).max(5000).nullable().default(null),
}

const eposta = { subject: metin(1, 200), body: metin(1, 10_000) }
export const CampaignBody = z.object({ ...eposta, ...alicilar })
export const CampaignTestBody = z.object(eposta)

const mesaj = { channel: z.enum(['sms', 'whatsapp']), body: metin(1, 3500) }
export const PhoneCampaignBody = z.object({ ...mesaj, ...alicilar })
export const PhoneCampaignTestBody = z.object({
  ...mesaj,
  phone: metin(0, 30)
    .nullable()
    .default(null)
    .transform((telefon) => telefon || null),
})

export const CampaignDetailQuery = z.object({
  status: z.enum(CAMPAIGN_MESSAGE_STATUSES).optional(),
})

/** A new sender starts with few messages a day and grows, so that it isn't taken for spam. */
export const MarketingLimitBody = z
  .object({
    dailyLimit: z.number().int().min(0).max(100_000),
    warmupStart: z.number().int().min(1).max(10_000).nullable(),
    warmupGrowthPct: z.number().int().min(1).max(100).nullable(),
    unitCostTry: MoneyField.nullable(),
    resetWarmup: z.boolean().default(false),
  })
  .refine(
    ({ warmupStart, warmupGrowthPct }) => (warmupStart === null) === (warmupGrowthPct === null),
    { path: ['warmupGrowthPct'], error: 'Isınma başlangıcı ve artışı birlikte girilir' },
  )

/** A setting that a blank text turns off. */
function istegeBagli(sema: z.ZodString) {
  return z
    .preprocess(
      (deger) => (typeof deger === 'string' && !deger.trim() ? null : deger),
      sema.nullable(),
    )
    .default(null)
}

export const MarketingSettingsBody = z
  .object({
    footer: z.string().trim().min(3, 'En az 3 karakter').max(400, 'En çok 400 karakter'),
    senderName: istegeBagli(
      z
        .string()
        .trim()
        .max(60, 'En çok 60 karakter')
        // It stands in the mail's sender line, which these would end.
        .regex(/^[^<>"\r\n]*$/, 'Ad geçersiz'),
    ),
    replyTo: istegeBagli(
      z
        .string()
        .trim()
        .max(200)
        .refine((adres) => normalizeEmail(adres).ok, 'E-posta adresi geçersiz'),
    ),
    buttonText: istegeBagli(z.string().trim().max(40, 'En çok 40 karakter')),
    buttonUrl: istegeBagli(
      z
        .string()
        .trim()
        .max(300)
        .regex(/^https:\/\/[^\s"<>]+$/, 'https:// ile başlayan bağlantı'),
    ),
    smsHeader: istegeBagli(
      z
        .string()
        .trim()
        .regex(
          /^[A-Za-z0-9 .-]{2,11}$/,
          "2–11 karakter, Türkçe harf yok (Netgsm'deki onaylı başlık)",
        ),
    ),
  })
  .refine(({ buttonText, buttonUrl }) => (buttonText === null) === (buttonUrl === null), {
    path: ['buttonUrl'],
    error: 'Düğme metni ve bağlantısı birlikte girilir',
  })

export const MarketingTemplateBody = z
  .object({
    channel: z.enum(['email', 'sms', 'whatsapp']),
    name: metin(1, 80),
    subject: metin(1, 200).nullable().default(null),
    body: metin(1, 10_000),
  })
  .refine(({ channel, subject }) => (channel === 'email') === (subject !== null), {
    path: ['subject'],
    error: 'konu_yalniz_epostada',
  })

export const WhatsappReplyBody = z.object({ body: metin(1, WHATSAPP_EN_UZUN) })
export const WhatsappNewChatBody = WhatsappReplyBody.extend({ phone: metin(1, 30) })
export const WhatsappChatStatusBody = z.object({ status: z.enum(['interested', 'not_interested']) })
