import { html, htmlSayfasi } from '../../kagit/html'
import { qrSvg } from '../../kagit/karekod'
import { kirp, tekBosluk } from '../../temel/metin'
import type { ServisKaydi } from '../kayit'
import { servisTakipAdresi } from '../musteri/takipKodu'
import { etiketBilgileri } from './bilgiler'

// The label that a phone wears at the shop. Anybody may see it, so it names no customer.

/** In millimetres. */
export const SERVIS_ETIKET_BOYLARI = [
  { id: '40x30', en: 40, boy: 30, ad: '40 × 30 mm' },
  { id: '50x30', en: 50, boy: 30, ad: '50 × 30 mm' },
  { id: '100x50', en: 100, boy: 50, ad: '100 × 50 mm' },
] as const
export type ServisEtiketBoyu = (typeof SERVIS_ETIKET_BOYLARI)[number]['id']

export const SERVIS_ETIKET_VARSAYILAN: ServisEtiketBoyu = '50x30'

export function servisEtiketBoyuMu(deger: unknown): deger is ServisEtiketBoyu {
  return SERVIS_ETIKET_BOYLARI.some(({ id }) => id === deger)
}

/**
 * How much of each size its parts take: the code in millimetres, letters in points. A ticket number of
 * more than `hane` digits is written smaller: torn in two, it would read as another one.
 */
const OLCULER: Readonly<
  Record<
    ServisEtiketBoyu,
    { karekod: number; yazi: number; no: number; hane: number; ariza: number }
  >
> = {
  '40x30': { karekod: 22, yazi: 6.5, no: 13, hane: 4, ariza: 0 },
  '50x30': { karekod: 21, yazi: 7.5, no: 15, hane: 6, ariza: 32 },
  '100x50': { karekod: 42, yazi: 10, no: 22, hane: 8, ariza: 70 },
}

/** The beginning of what is wrong with the phone, on one line. */
export function etiketAriza(ariza: string, sinir: number): string {
  const metin = tekBosluk(ariza)
  if (metin.length <= sinir) return metin
  return sinir ? `${kirp(metin, sinir - 1).trimEnd()}…` : ''
}

export function servisEtiketiHtml(
  kayit: ServisKaydi,
  ariza: string,
  boy: ServisEtiketBoyu,
): string {
  const { no, code } = kayit
  const { cihaz, teslim, kod } = etiketBilgileri(kayit)
  const olcu = OLCULER[boy]
  return htmlSayfasi(
    `Servis etiketi ${no}`,
    stil(boy, no),
    html`<main>${qrSvg(servisTakipAdresi(code))}<div>
<b>${no}</b>
<p class="cihaz">${cihaz}</p>
<p>${etiketAriza(ariza, olcu.ariza)}</p>
<p>${teslim}</p>
<p>${boy !== '40x30' && kod}</p>
</div></main>`,
  )
}

function stil(boy: ServisEtiketBoyu, kayitNo: number): string {
  const { karekod, yazi, no, hane } = OLCULER[boy]
  const noYazisi = no * Math.min(1, hane / String(kayitNo).length)
  const [en = 0, yukseklik = 0] = boy.split('x').map(Number)
  return `
@page { size: ${en}mm ${yukseklik}mm; margin: 0 }
* { box-sizing: border-box; margin: 0 }
/* A hair's breadth smaller than the page, which is whole points high: more would feed another label. */
main { width: ${en - 0.2}mm; height: ${yukseklik - 0.5}mm; overflow: hidden; display: flex;
  align-items: center; gap: 1.5mm; padding: 1.5mm;
  font: ${yazi}pt/1.2 system-ui, "Helvetica Neue", Arial, sans-serif; color: #000 }
svg { flex: none; width: ${karekod}mm; height: ${karekod}mm }
div { flex: 1; min-width: 0; overflow-wrap: anywhere }
b { display: block; font-size: ${noYazisi}pt; font-variant-numeric: tabular-nums }
.cihaz { font-weight: 600; white-space: nowrap; overflow: hidden; text-overflow: ellipsis }
`
}
