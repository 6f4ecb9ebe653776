import { type IslemYonu, PURCHASE_CHECKLIST, SORGU_OMRU_MS } from '@/domain'
import { dosyalariBagla } from '../anahtarlar'
import { type IslemGoren, stogaAl, stoktanCikar } from '../eldeki'
import { islemYaz } from '../fiyat/islem'
import { oneriyiKoru } from '../fiyat/oneriKaydi'
import { alanHatasi, cakisma } from '../hata'
import { modelOgren, sorguyuKullan } from '../imei'
import { isletmeOku } from '../isletme'
import { kurus } from '../kasa'
import type { Veritabani } from '../veritabani'
import { type BelgeGovdesi, DuzAlanlar, type TelefonGovdesi } from './govde'
import type { Kagit } from './kagit'

/** One phone of a paper that is being written. */
interface YazilanBelge extends Omit<IslemGoren, 'tradedAt'> {
  kagit: Pick<Kagit, 'id' | 'kind'> & IslemGoren['kagit']
  telefon: TelefonGovdesi
}

interface BelgeYeri {
  line: number
  docNo: string
  invoiceCheck: BelgeGovdesi['invoiceCheck']
}

/** Writes one phone of a paper, with all that follows from its having changed hands. */
export function belgeYaz(
  db: Veritabani,
  belge: YazilanBelge,
  yeri: BelgeYeri,
): { deviceId?: string } {
  const { kagit, documentId, telefon } = belge
  const { shopId, kind, createdAt } = kagit
  const { lookupId, catalogId, suggestionId, photoFileIds } = telefon
  telefonuDenetle(db, kind, telefon)
  const { imei, result: networkResult } = belgeSorgusu(db, belge)
  const tradedAt = ticaretSirasi(db, belge)
  const amount = kurus(telefon.priceTry)
  const { invoiceCheck, ...satir } = yeri
  db.ekle('trade_documents', {
    id: documentId,
    paperId: kagit.id,
    ...satir,
    amount,
    lookupId,
    catalogId,
    tradedAt,
    imeiBidx: telefon.imeiBidx,
    photos: JSON.stringify(photoFileIds),
    fields: JSON.stringify({ ...DuzAlanlar.parse(telefon), networkResult, invoiceCheck }),
    encPayload: telefon.docEnc,
  })
  dosyalariBagla(db, { shopId, recordId: documentId }, photoFileIds)
  const islem = { ...belge, tradedAt }
  const deviceId = kind === 'purchase' ? stogaAl(db, islem) : undefined
  const days = kind === 'sale' ? stoktanCikar(db, islem) : undefined
  if (suggestionId) oneriyiKoru(db, shopId, suggestionId)
  if (catalogId) {
    modelOgren(db, { shopId, tac: imei.slice(0, 8), catalogId })
    islemYaz(db, {
      catalogId,
      kind,
      at: createdAt,
      shopId,
      city: isletmeOku(db, shopId).city,
      amount,
      usdTry: kagit.usdTry,
      days,
      condition: { ...telefon, faceIdOk: telefon.faceidOk },
      documentId,
    })
  }
  return { deviceId }
}

/** A paper written anew keeps the place that the cancelled one had in the order of trade. */
function ticaretSirasi(db: Veritabani, { kagit, telefon, replaces }: YazilanBelge): string {
  const eski = db.tek<{ tradedAt: string }>(
    'SELECT tradedAt FROM trade_documents WHERE paperId = ? ORDER BY imeiBidx IS ? DESC LIMIT 1',
    replaces,
    telefon.imeiBidx,
  )
  return eski?.tradedAt ?? kagit.createdAt
}

function telefonuDenetle(db: Veritabani, kind: IslemYonu, telefon: TelefonGovdesi): void {
  const { checklist, deviceId, deviceEnc, catalogId } = telefon
  if (kind === 'purchase' && !PURCHASE_CHECKLIST.every(({ key }) => checklist[key])) {
    throw alanHatasi('checklist', 'Kontrol listesindeki iki maddeyi de doğrulayın.')
  }
  // Only a phone from stock has its record already.
  if (Boolean(deviceEnc) === Boolean(deviceId) || (deviceId && kind === 'purchase')) {
    throw alanHatasi('deviceEnc', 'Cihazın kaydı eksik. Cihazı yeniden seçin.')
  }
  if (catalogId && !db.tek('SELECT 1 FROM catalog WHERE id = ?', catalogId)) {
    throw alanHatasi('catalogId', 'Seçilen model katalogda yok. Modeli yeniden seçin.')
  }
}

/** The lookup that the document rests on: fresh, of this phone, and no other document's. */
function belgeSorgusu(db: Veritabani, { kagit, documentId, telefon }: YazilanBelge) {
  const { shopId, createdAt } = kagit
  const sorgu = sorguyuKullan(db, { shopId, id: telefon.lookupId, documentId })
  if (Date.parse(createdAt) - Date.parse(sorgu.at) > SORGU_OMRU_MS) {
    throw cakisma('imei_sorgusu_eski', 'IMEI sorgusu 30 dakikadan eski. Cihazı yeniden sorgulayın.')
  }
  if (!sorgu.imei.startsWith(telefon.tac)) {
    throw alanHatasi('lookupId', 'IMEI sorgusu başka bir cihazın. Cihazı yeniden sorgulayın.')
  }
  const uyari = sorgu.result === 'match' || telefon.edevletResult === 'closed_lost_stolen'
  if (uyari && !telefon.overrideWarning) {
    throw alanHatasi('overrideWarning', 'Bu cihaz için uyarı var. Uyarıyı okuyup onaylayın.')
  }
  return sorgu
}
