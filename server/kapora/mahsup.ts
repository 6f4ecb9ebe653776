import type { KaporaKaydi, KasaHareketi, OdemeYolu } from '@/domain'
import { karsiHareketYaz, kasadakiHareket, type YeniHareket } from '../kasa'
import type { Veritabani } from '../veritabani'

// A deposit's money in the cash book: taken, and then paid back or offset against the sale. The sale's own
// money stands there in full, so an offset takes the deposit out again.

export const KAPORA_ANAHTARLARI = {
  deposit: (id: string) => `kapora:${id}`,
  refund: (id: string) => `kapora_iade:${id}`,
  offset: (id: string) => `kapora_mahsup:${id}`,
} as const

type Kapora = { id: string; shopId: string }

export function kasadakiKapora(
  db: Veritabani,
  { id, shopId }: Kapora,
): NonNullable<KaporaKaydi['cash']> {
  const duruyor = (anahtar: (id: string) => string) =>
    kasadakiHareket(db, shopId, anahtar(id)) !== undefined
  const { deposit, refund, offset } = KAPORA_ANAHTARLARI
  return { deposit: duruyor(deposit), refund: duruyor(refund), offset: duruyor(offset) }
}

export interface KaporaCikisi extends Pick<YeniHareket, 'userId' | 'refNo'> {
  is: 'refund' | 'offset'
  /** Left out: the money goes as it came. */
  method?: OdemeYolu
  /**
   * The sale's own money, where that is posted. An offset goes its way, whatever the phone says: only together
   * do they tell what was paid.
   */
  satis?: { id: string; method: OdemeYolu }
}

/** Null when the deposit's money never entered the cash book. */
export const kaporayiCikar = (
  db: Veritabani,
  { id, shopId }: Kapora,
  { is, satis, ...cikis }: KaporaCikisi,
  simdi: number,
): KasaHareketi | null =>
  karsiHareketYaz(
    db,
    {
      ...cikis,
      ...(satis && { method: satis.method, lowers: satis.id }),
      shopId,
      neyin: KAPORA_ANAHTARLARI.deposit(id),
      tekrarAnahtari: KAPORA_ANAHTARLARI[is](id),
      ...(is === 'refund'
        ? { source: 'kapora_iade', kategori: { ad: 'Kapora iadesi' } }
        : { source: 'kapora_mahsup', kategori: { ad: 'Kapora mahsubu' } }),
    },
    simdi,
  )

/**
 * A cancelled sale gives its whole price back, the deposit that was offset against it too. Where nobody has
 * posted that offset yet, it is posted now.
 */
export function iptalinMahsubu(
  db: Veritabani,
  { documentId, ...cikis }: Omit<KaporaCikisi, 'is'> & { documentId: string },
  simdi: number,
): void {
  const kapora = db.tek<Kapora>(
    'SELECT id, shopId FROM reserve_reservations WHERE saleDocId = ?',
    documentId,
  )
  if (kapora) kaporayiCikar(db, kapora, { ...cikis, is: 'offset' }, simdi)
}
