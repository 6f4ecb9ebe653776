import { html } from '../kagit/html'
import { ikiUc, liste, listeSatiri } from '../kagit/tablo'
import { type FisDukkani, yarimSayfa } from '../kagit/yarimSayfa'
import { fmtDateTimeTr, fmtTry, type TlTutar } from '../temel/bicim'
import { odemeAdi } from '../temel/para'
import { type FisSatiriKaydi, fisNoMetni, type SatisKaydi } from './fis'

/** Stands under every receipt of the counter. */
export const SATIS_FIS_NOTU =
  'Bu fiş bilgi amaçlıdır, mali değeri yoktur; yazar kasa fişi ya da fatura yerine geçmez.'

export type BasilanFis = Pick<
  SatisKaydi,
  'no' | 'canceledAt' | 'lines' | 'subtotalTry' | 'discountTry' | 'totalTry' | 'payments'
> & { createdAt: string }

const STIL = `
h1 span { color: #b00; margin-left: 8px }
table { width: 100%; border-collapse: collapse; table-layout: fixed; margin-top: 8px }
th, td { padding: 0; text-align: left; vertical-align: top; font-weight: normal }
thead { display: table-header-group }
.satir { display: grid; grid-template-columns: 1fr 5ch 14ch 14ch; gap: 8px; padding: 4px 0;
  border-bottom: 1px solid #ccc; break-inside: avoid }
thead .satir { border-bottom-color: #000 }
thead span { color: #444; font-size: 9pt }
.satir > span:nth-child(n + 2) { text-align: right }
.indirim { display: block; color: #555; font-size: 8.5pt }

.toplamlar { margin: 8px 0 10px; break-inside: avoid }
.toplamlar .iki-uc { font-size: 10pt; padding: 2px 0 }
.toplamlar .toplam { font-size: 12pt; font-weight: bold; border-top: 1px solid #000; padding-top: 4px }
`

/** What a customer takes home for what was bought at the counter. */
export function satisFisiHtml(shop: FisDukkani, fis: BasilanFis): string {
  const { no, createdAt, canceledAt, lines, subtotalTry, discountTry, totalTry, payments } = fis
  return yarimSayfa(
    fisNoMetni(no),
    shop,
    STIL,
    html`
<h1>SATIŞ FİŞİ${canceledAt && html`<span>İPTAL</span>`}</h1>
${ikiUc('kunye', html`<b>${fisNoMetni(no)}</b>`, fmtDateTimeTr(createdAt))}
${liste('urunler', ['Ürün', 'Adet', 'Birim', 'Tutar'], lines.map(satir))}
<div class="toplamlar">
${
  indirimli(discountTry) && [
    ikiUc('kunye', 'Ara toplam', fmtTry(subtotalTry)),
    ikiUc('kunye', 'İndirim', eksi(discountTry)),
  ]
}
${ikiUc('toplam', 'Toplam', fmtTry(totalTry))}
${payments.map(({ method, amountTry }) => ikiUc('kunye', odemeAdi(method), fmtTry(amountTry)))}
</div>
<p class="not">${SATIS_FIS_NOTU}</p>`,
  )
}

const indirimli = (tutar: TlTutar) => Number(tutar) !== 0
const eksi = (tutar: TlTutar) => `−${fmtTry(tutar)}`

const satir = ({ name, qty, unitTry, discountTry, totalTry }: FisSatiriKaydi) =>
  listeSatiri([
    html`${name}${
      indirimli(discountTry) && html`<span class="indirim">İndirim ${eksi(discountTry)}</span>`
    }`,
    qty,
    fmtTry(unitTry),
    fmtTry(totalTry),
  ])
