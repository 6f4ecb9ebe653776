import type { StokUrunu } from '../stok/urun'

interface OkunanKod {
  kod: string
  /** The product that has this code, though it isn't sold. */
  urun: Pick<StokUrunu, 'name'> | undefined
  /** Whether the shelves could be looked at again. */
  bakildi: boolean
  /** Whether this member looks after the products. */
  yonetir: boolean
}

/** Why a code that was read has put nothing into the cart, and what helps. */
export function satilmayanKod({ kod, urun, bakildi, yonetir }: OkunanKod) {
  if (urun) {
    const acan = yonetir
      ? 'Stok ekranından yeniden açabilirsiniz.'
      : 'İşletme sahibi yeniden açabilir.'
    return { baslik: 'Bu ürün satıştan kaldırılmış', metin: `${urun.name}. ${acan}` }
  }
  const baslik = 'Bu barkodla ürün yok'
  if (!bakildi) {
    const metin = `${kod} bu telefondaki listede yok, yeni listeye de ulaşılamadı. Yeniden okutun.`
    return { baslik, metin }
  }
  return { baslik, metin: `${kod} stokta kayıtlı değil. "Serbest kalem" ile satabilirsiniz.` }
}
