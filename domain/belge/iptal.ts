import type { IslemYonu } from '../fiyat/cevaplar'
import type { Gelen } from '../temel/gelen'

interface IptalEdilecek {
  kind: Gelen<IslemYonu>
  /** How many phones a batch has. */
  toplu?: number
  /** This phone can read it. The paper in its place takes over what it says. */
  acik: boolean
  /** So many of the phones that were bought have left the stock since; null while nobody knows. */
  giden: number | null
}

/** What is told before a paper is cancelled for good. */
export function iptalAciklamasi({ kind, toplu, acik, giden }: IptalEdilecek): string {
  return [
    toplu
      ? `Kesilen belge değiştirilemez ve tek cihaz çıkarılamaz: iptal ${toplu} cihazın hepsini kapsar.`
      : 'Kesilen belge değiştirilemez.',
    acik
      ? 'İptal edilen belge numarasıyla kalır; ardından yerine yenisini kesebilirsiniz.'
      : 'İptal edilen belge numarasıyla kalır. Bu telefon belgeyi açamıyor: yerine yenisi buradan kesilemez.',
    kind === 'sale' ? donenler(toplu) : cikanlar(toplu, giden),
  ].join(' ')
}

/** Where the phones are by now, only their other papers tell. */
const donenler = (toplu: number | undefined) =>
  toplu
    ? 'Cihazlar stoğa döner; alımı iptal edilen ya da yeniden satılan dönmez.'
    : 'Cihaz stoğa döner; alımı iptal edildiyse ya da yeniden satıldıysa dönmez.'

function cikanlar(toplu: number | undefined, giden: number | null): string {
  const hepsi = toplu ? 'Cihazlar' : 'Cihaz'
  if (giden === null) return `${hepsi} stoktan çıkar; satıldıysa o satış geçerli kalır.`
  if (giden === 0) return `${hepsi} stoktan çıkar.`
  const duran = (toplu ?? 1) - giden
  const kalan = duran > 0 ? ` ${duran > 1 ? 'Diğerleri' : 'Diğeri'} stoktan çıkar.` : ''
  return `${toplu ? `${giden} cihaz` : 'Cihaz'} artık stokta değil; satıldıysa o satış geçerli kalır.${kalan}`
}
