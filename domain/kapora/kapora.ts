import { Decimal } from 'decimal.js'
import type { TlTutar } from '../temel/bicim'
import type { DurumEtiketi } from '../temel/etiket'
import { DURUMU_BILINMIYOR, tablodan } from '../temel/gelen'
import { tlYaz } from '../temel/para'
import type { KaporaDurumu, KaporaKaydi } from './cevaplar'

/** So many days may a phone stay reserved. */
export const KAPORA_EN_UZUN_GUN = 90
export const KAPORA_VARSAYILAN_GUN = 3
export const KAPORA_SURELERI = [1, 3, 7, 15, 30] as const

const KAPORA_ICERIK_SURUMU = 1

/** Where a deposit's sealed content belongs. Copied to another one it doesn't open. */
export const kaporaAad = (shopId: string, kaporaId: string) => ({
  table: 'reserve_reservations',
  rowId: kaporaId,
  shopId,
  schemaVersion: KAPORA_ICERIK_SURUMU,
})

const KAPORA_DURUM: Readonly<Record<KaporaDurumu, DurumEtiketi>> = {
  active: { label: 'Ayrıldı', tone: 'accent' },
  sold: { label: 'Satıldı', tone: 'success' },
  refunded: { label: 'Kapora iade edildi', tone: 'neutral' },
  kept: { label: 'Kapora gelir yazıldı', tone: 'neutral' },
}

/** Nobody has come for it, and nobody has closed it. */
export const kaporaSuresiDoldu = (
  { status, dueOn }: Pick<KaporaKaydi, 'status' | 'dueOn'>,
  bugun: string,
) => status === 'active' && dueOn < bugun

export const kaporaDurumu = (
  kapora: Pick<KaporaKaydi, 'status' | 'dueOn'>,
  bugun: string,
): DurumEtiketi =>
  kaporaSuresiDoldu(kapora, bugun)
    ? { label: 'Süresi doldu', tone: 'warning' }
    : tablodan(KAPORA_DURUM, kapora.status, DURUMU_BILINMIYOR)

/** What the customer has yet to pay when the sale is made. */
export const kaporaKalan = (priceTry: TlTutar | null, depositTry: TlTutar): TlTutar | null =>
  priceTry === null ? null : tlYaz(Decimal.max(new Decimal(priceTry).minus(depositTry), 0))

/** The deposits that were closed with these sales, and that the cash book still has beside their full prices. */
export const dusulecekKaporalar = (
  kaporalar: readonly KaporaKaydi[],
  satislar: readonly string[],
): KaporaKaydi[] =>
  kaporalar.filter(
    ({ status, saleDocId, cash }) =>
      status === 'sold' && satislar.includes(saleDocId ?? '') && cash?.deposit && !cash.offset,
  )

/** "Kılıf × 3" */
export const kaporaAdi = ({ label, qty }: Pick<KaporaKaydi, 'label' | 'qty'>) =>
  qty > 1 ? `${label} × ${qty}` : label
