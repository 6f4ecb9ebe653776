import type { IsletmeGorunumu } from '../../isletme/cevaplar'
import { html, resimAdresi } from '../../kagit/html'
import { bilgiTablosu, ikiUc } from '../../kagit/tablo'
import { fmtDateTimeTr, fmtTry, formatDateTr } from '../../temel/bicim'
import { fmtTrPhone } from '../../temel/iletisim'
import { servisDurumAdi } from '../durum'
import { garantiAdi, garantiBitisi } from '../garanti'
import type { ServisIcerigi, ServisKaydi, ServisTeslimKaydi } from '../kayit'
import { servisKoduMetni } from '../musteri/takipKodu'
import { servisTeslimBeyani } from '../teslim'
import { kalemSatirTutari, takilanKalemler } from '../ucret/kalem'
import { imzalar, servisSayfasi } from './ortak'

/** That a phone went back, to whom, and for how much. `teslim` is null when nobody signed. */
export function servisTeslimTutanagiHtml(
  shop: IsletmeGorunumu,
  kayit: ServisKaydi,
  icerik: ServisIcerigi,
  teslim: ServisTeslimKaydi | null,
): string {
  const { no, status, deliveredAt, updatedAt, priceFinalTry } = kayit
  const { musteri, imei } = icerik
  const tamirli = status === 'teslim_edildi'
  const zaman = deliveredAt ?? (tamirli ? null : updatedAt)
  const imza = resimAdresi(teslim?.imza)
  return servisSayfasi(
    `Teslim tutanağı ${no}`,
    shop,
    html`
<h1>TESLİM TUTANAĞI</h1>
${ikiUc('kunye', html`Kayıt no: <b>${no}</b>`, zaman && fmtDateTimeTr(zaman))}
<div class="kisa">
${bilgiTablosu([
  !tamirli && ['Durum', servisDurumAdi(status)],
  ['Müşteri', musteri.ad],
  ['Telefon', fmtTrPhone(musteri.telefon)],
  teslim?.alan ? ['Teslim alan', teslim.alan] : null,
  ['Cihaz', kayit.deviceLabel],
  imei && ['IMEI', imei],
  ['Takip kodu', servisKoduMetni(kayit.code)],
  ...takilanKalemler(kayit).map(
    (kalem) =>
      [
        kalem.qty > 1 ? `${kalem.label} × ${kalem.qty}` : kalem.label,
        fmtTry(kalemSatirTutari(kalem)),
      ] as const,
  ),
  (tamirli || priceFinalTry) && ['Ücret', html`<b>${fmtTry(priceFinalTry)}</b>`],
  tamirli && ['Garanti', garantiMetni(kayit)],
])}
</div>
<section>
<p class="beyan">${servisTeslimBeyani(status)}</p>
${imzalar(64, [
  [teslim?.alan ? 'Teslim alan' : 'Müşteri', imza && html`<img src="${imza}" alt="İmza">`],
  `Teslim eden (${shop.name})`,
])}
</section>`,
  )
}

function garantiMetni({ deliveredAt, warrantyDays }: ServisKaydi): string {
  const bitis = garantiBitisi(deliveredAt, warrantyDays)
  const ad = garantiAdi(warrantyDays ?? 0)
  return bitis ? `${ad} · ${formatDateTr(bitis)} tarihine kadar` : ad
}
