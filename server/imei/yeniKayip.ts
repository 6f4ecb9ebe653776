import { z } from 'zod'
import { encPayloadB64, LegalAcceptItem } from '@/contract'
import {
  BILDIRIM_BELGELERI,
  bildirimFormuDenetle,
  bugun,
  fmtDate,
  INCIDENT_TYPES,
  type KayipGovdesi,
} from '@/domain'
import { cakisma, SunucuHatasi, yetkisiz } from '../hata'
import { guncelMetinler, onaylariYaz } from '../sozlesme'
import type { Veritabani } from '../veritabani'
import type { IsletmeIstegi } from '../yollar'
import { GUN, iso } from '../zaman'
import { kanitOlmali } from './kanit'
import { type KayipMuhurluleri, kayipYaz } from './kayip'

/** Shops that may open no reports for a while. */
export const ASKI_SEMASI = `
  CREATE TABLE report_suspensions (
    shopId TEXT PRIMARY KEY REFERENCES shops (id), until TEXT NOT NULL);
`
const ASKI_MS = 90 * GUN

/** What was typed is judged by the form's own rules, in their words. */
export const YeniKayip = z.object({
  imei1: z.string().max(32),
  imei2: z.string().max(32).default(''),
  brand: z.string().max(40).default(''),
  model: z.string().max(80).default(''),
  color: z.string().max(30).default(''),
  incidentType: z.enum(INCIDENT_TYPES),
  incidentDate: z.string().max(10),
  city: z.string().max(40),
  district: z.string().max(60).default(''),
  evidenceKind: z.enum(BILDIRIM_BELGELERI),
  evidenceRef: z.string().max(60).default(''),
  evidenceFileId: z.guid().optional(),
  onBehalfOfVictim: z.boolean(),
  edevletReported: z.boolean(),
  victimContactEnc: encPayloadB64(2048).optional(),
  victimKeyVersion: z.number().int().min(1).max(0xffff).optional(),
  pledge: LegalAcceptItem.extend({ docKey: z.literal('report_pledge') }),
})
export type YeniKayip = z.infer<typeof YeniKayip>

/** Opens a report for its review, one at a time for a phone. */
export function kayipAc(istek: IsletmeIstegi<YeniKayip>): string {
  const { db, simdi, isletmeId: shopId, kullaniciId: userId, govde } = istek
  askidaOlmamali(db, shopId, simdi)
  const duz = denetle(govde, bugun(simdi))
  const muhurluler = muhurluleri(govde)
  if (muhurluler.evidenceFileId) kanitOlmali(db, shopId, muhurluler.evidenceFileId)
  taahhudeBagla(db, { userId, shopId, pledge: govde.pledge }, simdi)

  if (acikKayipVar(db, shopId, duz)) {
    throw cakisma(
      'acik_kayip',
      'Bu cihaz için açık bir bildiriminiz var. Yenisini açmadan önce onu kapatın.',
    )
  }
  return kayipYaz(db, { shopId, ...duz, ...muhurluler }, simdi)
}

function askidaOlmamali(db: Veritabani, shopId: string, simdi: number): void {
  const aski = db.tek<{ until: string }>(
    'SELECT until FROM report_suspensions WHERE shopId = ? AND until > ?',
    shopId,
    iso(simdi),
  )
  if (!aski) return
  throw yetkisiz(
    `Bildirim yetkiniz askıda. ${fmtDate(aski.until)} gününe kadar bildirim açamazsınız.`,
  )
}

export function askiyaAl(db: Veritabani, shopId: string, simdi: number): void {
  db.yaz('INSERT OR REPLACE INTO report_suspensions VALUES (?, ?)', shopId, iso(simdi + ASKI_MS))
}

function denetle(govde: YeniKayip, gun: string): KayipGovdesi {
  // The contact is sealed: all that can be told of it is whether it's there.
  const magdur = (govde.victimKeyVersion && govde.victimContactEnc) || ''
  const denetim = bildirimFormuDenetle(
    {
      magdurAdina: govde.onBehalfOfVictim,
      imei1: govde.imei1,
      imei2: govde.imei2,
      marka: govde.brand,
      model: govde.model,
      renk: govde.color,
      olay: govde.incidentType,
      tarih: govde.incidentDate,
      il: govde.city,
      ilce: govde.district,
      belge: govde.evidenceKind,
      belgeNo: govde.evidenceRef,
      kanitVar: Boolean(govde.evidenceFileId),
      magdurAd: magdur,
      magdurTel: magdur,
      ihbar: govde.edevletReported,
    },
    gun,
  )
  if (denetim.ok) return denetim.govde
  const alanlar = Object.entries(denetim.hatalar).map(([path, message]) => ({ path, message }))
  const mesaj = alanlar.map(({ message }) => message).join(' ')
  throw new SunucuHatasi(400, 'gecersiz', mesaj, alanlar)
}

/** Only what belongs to this kind of report is kept. */
function muhurluleri(govde: YeniKayip): KayipMuhurluleri {
  const { evidenceKind, evidenceFileId, onBehalfOfVictim } = govde
  const { victimContactEnc, victimKeyVersion } = govde
  return {
    ...(evidenceKind !== 'none' && { evidenceFileId }),
    ...(onBehalfOfVictim && { victimContactEnc, victimKeyVersion }),
  }
}

/** The reporter answers for the report by the text that is published right now. */
function taahhudeBagla(
  db: Veritabani,
  { pledge, ...kim }: { userId: string; shopId: string; pledge: LegalAcceptItem },
  simdi: number,
): void {
  const guncel = guncelMetinler(db).find(({ docKey }) => docKey === pledge.docKey)
  if (guncel?.version !== pledge.version) {
    throw cakisma(
      'metin_degisti',
      'Taahhütname bu sırada güncellendi. Sayfayı yenileyip yeniden okuyun.',
    )
  }
  onaylariYaz(db, { ...kim, items: [pledge] }, simdi)
}

function acikKayipVar(db: Veritabani, shopId: string, { imei1, imei2 }: KayipGovdesi): boolean {
  return Boolean(
    db.tek(
      `SELECT 1 FROM device_reports WHERE shopId = ? AND closedAt IS NULL
       AND (? IN (imei1, imei2) OR ? IN (imei1, imei2))`,
      shopId,
      imei1,
      imei2,
    ),
  )
}
