import { bugun, type CosmeticGrade, gunBasi, type Kimlik, kozmetikHarfi } from '@/domain'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import { kurus } from '../kasa'
import type { Veritabani } from '../veritabani'
import { iso, siradakiAn } from '../zaman'
import { CihazAlanlari, type ElleGovdesi } from './govde'
import { belgesizleriSil, eldekiTelefon, gelisYaz, stoguIzle, type Telefon } from './stok'

// Phones that come and go without a document.

/** What the shop took out of stock by hand, and why. */
export const CIKARMA_SEMASI = `
  CREATE TABLE stock_removals (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), userId TEXT NOT NULL,
    at TEXT NOT NULL, reason TEXT NOT NULL);
`

export function elleEkle(
  db: Veritabani,
  shopId: string,
  { keyVersion, imeiBidx, tac, priceTry, usdTry, acquiredOn, deviceEnc, ...cihaz }: ElleGovdesi,
  simdi: number,
): Kimlik {
  if (eldekiTelefon(db, shopId, { imeiBidx }))
    throw cakisma('zaten_elde', 'Bu cihaz zaten elinizdeki cihazlarda.')
  const gun = bugun(simdi)
  if (acquiredOn > gun) throw alanHatasi('acquiredOn', 'Gelecek tarih olmaz.')
  if (cihaz.catalogId && !db.tek('SELECT 1 FROM catalog WHERE id = ?', cihaz.catalogId)) {
    throw alanHatasi('catalogId', 'Seçilen model katalogda yok. Modeli yeniden seçin.')
  }

  const tradedAt = siradakiAn(db, shopId, simdi)
  const id = gelisYaz(db, {
    shopId,
    imeiBidx,
    tradedAt,
    acquiredAt: acquiredOn === gun ? tradedAt : gunBasi(acquiredOn),
    amount: priceTry ? kurus(priceTry) : undefined,
    usdTry,
    tac,
    fields: CihazAlanlari.parse({
      ...cihaz,
      cosmeticGrade: kozmetik(cihaz),
      modelSource: cihaz.catalogId ? 'catalog' : 'manual',
    }),
    keyVersion,
    encPayload: deviceEnc,
  })
  stoguIzle(db, { shopId, imeiBidx })
  return { id }
}

/** As documents work it out, so that a sale is suggested a price. */
function kozmetik(cihaz: Partial<ElleGovdesi>): CosmeticGrade | null {
  const { deviceKind, screenScore, bodyScore, screenCracked, backGlassCracked } = cihaz
  if (deviceKind && deviceKind !== 'used') return 'A'
  if (typeof screenScore !== 'number' || typeof bodyScore !== 'number') return null
  return kozmetikHarfi(screenScore, bodyScore, Boolean(screenCracked || backGlassCracked))
}

interface Cikaran {
  shopId: string
  userId: string
  /** The entry that the shop sees. */
  id: string | undefined
}

export function elleCikar(
  db: Veritabani,
  { shopId, userId, id }: Cikaran,
  reason: string,
  simdi: number,
): void {
  const kayit = db.tek<Telefon>(
    'SELECT shopId, imeiBidx FROM stock_devices WHERE id = ? AND shopId = ?',
    id,
    shopId,
  )
  if (!kayit) throw bulunamadi('Bu cihaz elinizdeki cihazlarda yok.')
  const { eldekiler } = stoguIzle(db, kayit)
  if (!eldekiler.some((gelis) => gelis.id === id)) {
    throw cakisma('stokta_yok', 'Bu cihaz satılmış; stoktan çıkarılamaz.')
  }
  if (eldekiler.some(({ belgeli }) => belgeli)) {
    throw cakisma(
      'alim_belgesi_var',
      'Bu cihazın alım belgesi var. Stoktan çıkarmak için belgeyi iptal edin.',
    )
  }
  belgesizleriSil(db, eldekiler)
  stoguIzle(db, kayit)
  db.ekle('stock_removals', { id, shopId, userId, at: iso(simdi), reason })
}
