import { z } from 'zod'
import { KAYNAKLAR } from '@/domain'
import { LimitQuery } from '../alanlar'

// Where installations come from. The id is random and made once per installation.

const installId = z.guid()

export const OpenBody = z.object({
  installId,
  platform: z.enum(['ios', 'android']),
  appVersion: z.string().regex(/^[A-Za-z0-9.+-]{1,20}$/),
})
export type OpenBody = z.infer<typeof OpenBody>

export const SourceBody = z.object({
  installId,
  source: z.enum(KAYNAKLAR),
  inviteCode: z.string().max(12).nullish(),
  /** The answer to the intro's question, an opened link, or the store's install referrer. */
  via: z.enum(['soru', 'baglanti', 'magaza']),
})
export type SourceBody = z.infer<typeof SourceBody>

export const LinkBody = z.object({ installId })
export type LinkBody = z.infer<typeof LinkBody>

/** Sent by the web site's download page. */
export const HitBody = z.object({
  page: z.literal('indir'),
  event: z.enum(['ziyaret', 'indir']),
  source: z.string().max(20).nullish(),
})

export const ReportQuery = z.object({ days: LimitQuery(366, 30) })
