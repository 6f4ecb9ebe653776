import type { IsletmeGorunumu } from '../../isletme/cevaplar'
import { html } from '../../kagit/html'
import { qrSvg } from '../../kagit/karekod'
import { bilgiTablosu, ikiUc } from '../../kagit/tablo'
import { fmtDateTimeTr } from '../../temel/bicim'
import type { ServisIcerigi, ServisKaydi } from '../kayit'
import { SERVIS_FIS_NOTU } from '../musteri/musteriMetni'
import { servisKoduMetni, servisTakipAdresi } from '../musteri/takipKodu'
import { fisBilgileri } from './bilgiler'
import { imzalar, servisSayfasi } from './ortak'

/** What customers get for the phone that they leave at the shop. */
export function servisFisiHtml(
  shop: IsletmeGorunumu,
  kayit: ServisKaydi,
  icerik: ServisIcerigi,
): string {
  const { no, code, createdAt } = kayit
  return servisSayfasi(
    `Servis fişi ${no}`,
    shop,
    html`
<h1>SERVİS FİŞİ</h1>
${ikiUc('kunye', html`Kayıt no: <b>${no}</b>`, fmtDateTimeTr(createdAt))}
<div class="kod">${qrSvg(servisTakipAdresi(code))}<p>Takip kodu<b>${servisKoduMetni(code)}</b>QR'ı telefon kamerasıyla okutun ya da kodu Varnocu uygulamasına yazın.</p></div>
${bilgiTablosu(
  fisBilgileri(kayit, icerik).map(
    ({ ad, deger, kalin }) => [ad, kalin ? html`<b>${deger}</b>` : deger] as const,
  ),
)}
${imzalar(56, ['Cihazı teslim eden (müşteri)', `Teslim alan (${shop.name})`])}
<p class="not">${SERVIS_FIS_NOTU}</p>`,
  )
}
