import { fmtGb, fmtTry } from '../temel/bicim'
import type { DurumEtiketi } from '../temel/etiket'
import { DURUMU_BILINMIYOR, tablodan } from '../temel/gelen'
import type { IstekDurumu, IstekKaydi } from './cevaplar'

/** For so many days a new request is open, and one that is extended. */
export const ISTEK_VARSAYILAN_GUN = 30
export const ISTEK_EN_UZUN_GUN = 90
export const ISTEK_SURELERI = [7, 15, 30, 60, 90] as const

const ISTEK_ICERIK_SURUMU = 1

/** Where a request's sealed content belongs. Copied to another one it doesn't open. */
export const istekAad = (shopId: string, istekId: string) => ({
  table: 'wanted_requests',
  rowId: istekId,
  shopId,
  schemaVersion: ISTEK_ICERIK_SURUMU,
})

const ISTEK_DURUM: Readonly<Record<IstekDurumu, DurumEtiketi>> = {
  open: { label: 'Aranıyor', tone: 'accent' },
  found: { label: 'Bulundu', tone: 'success' },
  canceled: { label: 'Vazgeçildi', tone: 'neutral' },
}

/** Still looked for: one past its last day waits to be extended. */
export const istekAcik = (
  { status, expiresOn }: Pick<IstekKaydi, 'status' | 'expiresOn'>,
  bugun: string,
) => status === 'open' && expiresOn >= bugun

export const istekDurumu = (
  istek: Pick<IstekKaydi, 'status' | 'expiresOn'>,
  bugun: string,
): DurumEtiketi =>
  istek.status === 'open' && !istekAcik(istek, bugun)
    ? { label: 'Süresi doldu', tone: 'warning' }
    : tablodan(ISTEK_DURUM, istek.status, DURUMU_BILINMIYOR)

/** "iPhone 13 · 128 GB · en çok 20.000,00 ₺" */
export const istekEtiketi = ({
  model,
  storageGb,
  budgetTry,
}: Pick<IstekKaydi, 'model' | 'storageGb' | 'budgetTry'>) =>
  [model, storageGb && fmtGb(storageGb), budgetTry && `en çok ${fmtTry(budgetTry)}`]
    .filter(Boolean)
    .join(' · ')

/** "elinizde var"; nothing where no phone on hand fits. */
export const uyanCihazMetni = (adet: number) =>
  adet > 1 ? `elinizde ${adet} uyan cihaz` : adet === 1 && 'elinizde var'

/** What a waiting customer is written. The name may not open on this phone. */
export function istekHaberMetni({
  ad,
  cihaz,
  dukkan,
}: Record<'ad' | 'cihaz' | 'dukkan', string>): string {
  const [ilkAd] = ad.trim().split(/\s/)
  return `${ilkAd ? `Merhaba ${ilkAd}` : 'Merhaba'}, aradığınız ${cihaz} elimize geçti. Görmek isterseniz ${dukkan} olarak bekliyoruz. Teşekkürler.`
}
