import { oznitelik } from '@/domain'
import { ilkOge, ogeler, ozniteligi, sonrasi } from '../html'
import { hucreMetni } from './kurallar'

/** A line of a device's specifications, as the site writes it. */
export interface HamSatir {
  /** The heading of its table, such as "Battery". */
  kategori: string
  ad: string
  /** The site's own key of the value. */
  anahtar: string | null
  deger: string
}

/** A line of the tables has a value for each device that the page shows. */
type TabloSatiri = HamSatir[]

/** The specifications of a page; undefined when it has none. */
export function ozellikTablolari(html: string): TabloSatiri[] | undefined {
  const alan = sonrasi(html, 'id="specs-list"', '<p class="note">')
  return alan
    ?.split(/<table\b/i)
    .slice(1)
    .flatMap(tabloOku)
}

function tabloOku(tablo: string): TabloSatiri[] {
  const kategori = hucreMetni(ilkOge(tablo, 'th') ?? '')
  if (!kategori) return []
  let ad = ''
  return tablo
    .split(/<tr\b/i)
    .slice(1)
    .map((satir) => {
      const etiket = ilkOge(satir, 'td', ozniteligi('class', 'ttl'))
      if (etiket === undefined) return []
      // A row that not every device has may go on with the label above it.
      const surer = satir.slice(0, 80).includes('data-spec-optional')
      ad = hucreMetni(etiket) || (surer ? ad : '')
      return Array.from(ogeler(satir, 'td', ozniteligi('class', 'nfo')), (hucre) => ({
        kategori,
        ad,
        anahtar: oznitelik(hucre.etiket + hucre.ic, 'data-spec') ?? null,
        deger: hucreMetni(hucre.ic),
      }))
    })
}

/** The filled lines of one of the devices. */
export function hamSatirlar(tablolar: readonly TabloSatiri[], sira: number): HamSatir[] {
  return tablolar.flatMap((satir) => (satir[sira]?.deger ? [satir[sira]] : []))
}
