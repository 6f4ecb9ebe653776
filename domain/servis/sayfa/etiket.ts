import { html, htmlSayfasi } from '../../belge/sayfa/html'
import { qrSvg } from '../../belge/sayfa/karekod'
import { formatDateTr } from '../../temel/bicim'
import { tekBosluk } from '../../temel/metin'
import type { ServisKaydi } from '../kayit'
import { servisKoduMetni, servisTakipAdresi } from '../musteri/takipKodu'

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

/** How much of each size its parts take: the code in millimetres, letters in points. */
const OLCULER: Readonly<
  Record<ServisEtiketBoyu, { karekod: number; yazi: number; no: number; ariza: number }>
> = {
  '40x30': { karekod: 22, yazi: 6.5, no: 13, ariza: 0 },
  '50x30': { karekod: 21, yazi: 7.5, no: 15, ariza: 32 },
  '100x50': { karekod: 42, yazi: 10, no: 22, ariza: 70 },
}

/** The beginning of what is wrong with the phone, on one line. */
export function etiketAriza(ariza: string, sinir: number): string {
  const metin = tekBosluk(ariza)
  if (metin.length <= sinir) return metin
  return sinir ? `${metin.slice(0, sinir - 1).trimEnd()}…` : ''
}

export function servisEtiketiHtml(
  { no, code, deviceLabel, promisedAt }: ServisKaydi,
  ariza: string,
  boy: ServisEtiketBoyu,
): string {
  const olcu = OLCULER[boy]
  return htmlSayfasi(
    `Servis etiketi ${no}`,
    stil(boy),
    html`<main>${qrSvg(servisTakipAdresi(code))}<div>
<b>${no}</b>
<p class="cihaz">${deviceLabel}</p>
<p>${etiketAriza(ariza, olcu.ariza)}</p>
<p>${promisedAt && `Teslim ${formatDateTr(promisedAt)}`}</p>
<p>${boy !== '40x30' && servisKoduMetni(code)}</p>
</div></main>`,
  )
}

function stil(boy: ServisEtiketBoyu): string {
  const { karekod, yazi, no } = OLCULER[boy]
  const [en, yukseklik] = boy.split('x').map(Number)
  return `
@page { size: ${en}mm ${yukseklik}mm; margin: 0 }
* { box-sizing: border-box; margin: 0 }
/* Out of the page's flow, so that a hair's breadth too much doesn't feed another label. */
main { position: absolute; inset: 0; overflow: hidden; display: flex; align-items: center;
  gap: 1.5mm; padding: 1.5mm; font: ${yazi}pt/1.2 system-ui, "Helvetica Neue", Arial, sans-serif;
  color: #000 }
svg { flex: none; width: ${karekod}mm; height: ${karekod}mm }
div { flex: 1; min-width: 0; overflow-wrap: anywhere }
b { display: block; font-size: ${no}pt; font-variant-numeric: tabular-nums }
.cihaz { font-weight: 600; white-space: nowrap; overflow: hidden; text-overflow: ellipsis }
`
}
