import type { BelgeKesimi } from '@/domain'
import { rastgele } from '../../rastgele'
import type { Veritabani } from '../../veritabani'
import { GUN, SAAT } from '../../zaman'
import { garantiVer } from '../garanti'
import { kagitBul } from '../kagit'
import { belgeKatibi, type Gelis, type OrnekTelefon } from './katip'
import { ornekKisi } from './kisiler'
import { kullanilmisTelefon, ticariTelefonlar } from './telefonlar'
import { type BelgeGecmisi, gecerliKagitlar } from './yil'

/** The phones of a few documents, by what has become of them. */
export const BELGE_IMEILERI = {
  // --- On hand
  /** An iPhone 15, bought by the owner, with photos of the phone and of the seller's ID card. */
  sahibinAldigi: '359092152044172',
  /** An iPhone 14 Pro, bought by the staff member. Its document has no PDF yet. */
  personelinAldigi: '356724119301484',
  /** A Galaxy S23, whose sale was cancelled and not written anew. */
  geriGelen: '351856246150833',
  /** A Galaxy A54, from a batch of two. */
  toplu: '354608394722062',
  /** An iPhone 13, left for the other phone of the batch. */
  takasVerilen: '354110137002142',

  // --- Sold
  /** A Redmi Note 13 Pro. */
  takasAlinan: '867123063388518',
  /** An iPhone 13 that is under the shop's warranty. */
  garantili: '354110138115901',
} as const

/** A few papers for journeys, of each kind and in each state. */
export function belgeOrnekleri(
  db: Veritabani,
  { sahipId, personelId, ...dukkan }: BelgeGecmisi,
  simdi: number,
): void {
  const sans = rastgele('belge örnekleri')
  const katip = belgeKatibi(db, dukkan)
  const telefonlar = ticariTelefonlar(db)

  function telefon(model: string, imei1: string, fiyat: number): OrnekTelefon {
    const bilinen = telefonlar.find((aday) => aday.model === model)
    if (!bilinen) throw new Error(`${model} isn't on the market`)
    const { cihaz, ...ornek } = kullanilmisTelefon(db, bilinen, { sans, an: simdi })
    return { ...ornek, cihaz: { ...cihaz, imei1, imei2: null }, fiyat }
  }
  const satilik = (ornek: OrnekTelefon, { deviceId }: Pick<BelgeKesimi, 'deviceId'>) => ({
    ...ornek,
    deviceId,
    fiyat: ornek.fiyat + 4000,
    fotolar: [],
  })
  const once = (ms: number, userId = sahipId): Gelis => ({
    kisi: ornekKisi(sans),
    userId,
    an: simdi - ms,
  })

  db.islem(() => {
    const garantili = telefon('iPhone 13', BELGE_IMEILERI.garantili, 20_000)
    const alinan = katip.kes('purchase', garantili, once(40 * GUN))
    const { docId: satisId } = katip.kes('sale', satilik(garantili, alinan), once(10 * GUN))
    garantiVer(db, kagitBul(db, { shopId: dukkan.shopId, id: satisId, tur: 'belge' }), 90)

    const redmi = telefon('Redmi Note 13 Pro', BELGE_IMEILERI.takasAlinan, 5500)
    const galaksi = telefon('Galaxy A54', BELGE_IMEILERI.toplu, 7250)
    const { lines } = katip.toplu('purchase', [redmi, galaksi], once(8 * GUN))
    const verilen = telefon('iPhone 13', BELGE_IMEILERI.takasVerilen, 19_000)
    katip.takas(verilen, satilik(redmi, lines[0] ?? {}), once(6 * GUN, personelId))

    const geriGelen = telefon('Galaxy S23', BELGE_IMEILERI.geriGelen, 14_000)
    const s23 = katip.kes('purchase', geriGelen, once(5 * GUN))
    const satis = once(4 * GUN)
    const { docId } = katip.kes('sale', satilik(geriGelen, s23), satis)
    katip.iptal(docId, { userId: sahipId, an: satis.an + SAAT, reason: 'Müşteri vazgeçti' })

    const iphone = telefon('iPhone 15', BELGE_IMEILERI.sahibinAldigi, 33_000)
    katip.kes('purchase', iphone, { ...once(3 * GUN), kimlikFotolu: true })
    for (const kagit of gecerliKagitlar(db, dukkan.shopId)) katip.pdfEkle(kagit)

    const pro = telefon('iPhone 14 Pro', BELGE_IMEILERI.personelinAldigi, 34_000)
    katip.kes('purchase', pro, once(SAAT, personelId))
  })
}
