import type { IsletmeGorunumu } from '../../isletme/cevaplar'
import { html } from '../../kagit/html'
import { qrSvg } from '../../kagit/karekod'
import { bilgiTablosu, ikiUc } from '../../kagit/tablo'
import { fmtDateTimeTr, fmtTry } from '../../temel/bicim'
import { fmtTrPhone } from '../../temel/iletisim'
import { servisDurumAdi } from '../durum'
import { servisGirisSatirlari } from '../gelisHali'
import type { ServisIcerigi, ServisKaydi } from '../kayit'
import { SERVIS_FIS_NOTU } from '../musteri/musteriMetni'
import { servisKoduMetni, servisTakipAdresi } from '../musteri/takipKodu'
import { imzalar, servisSayfasi } from './ortak'

/** What customers get for the phone that they leave at the shop. */
export function servisFisiHtml(
  shop: IsletmeGorunumu,
  kayit: ServisKaydi,
  icerik: ServisIcerigi,
): string {
  const { no, code, createdAt, priceEstimateTry, priceFinalTry, promisedAt } = kayit
  const { musteri, imei, ariza, aksesuar } = icerik
  return servisSayfasi(
    `Servis fişi ${no}`,
    shop,
    html`
<h1>SERVİS FİŞİ</h1>
${ikiUc('kunye', html`Kayıt no: <b>${no}</b>`, fmtDateTimeTr(createdAt))}
<div class="kod">${qrSvg(servisTakipAdresi(code))}<p>Takip kodu<b>${servisKoduMetni(code)}</b>QR'ı telefon kamerasıyla okutun ya da kodu Varnocu uygulamasına yazın.</p></div>
${bilgiTablosu([
  ['Müşteri', musteri.ad],
  ['Telefon', fmtTrPhone(musteri.telefon)],
  ['Cihaz', kayit.deviceLabel],
  imei && ['IMEI', imei],
  ['Arıza', ariza],
  aksesuar && ['Teslim alınanlar', aksesuar],
  ...servisGirisSatirlari(icerik).map(({ k, v }) => [k, v] as const),
  ['Tahmini ücret', priceEstimateTry ? fmtTry(priceEstimateTry) : 'İncelemeden sonra bildirilir'],
  priceFinalTry && ['Ücret', html`<b>${fmtTry(priceFinalTry)}</b>`],
  promisedAt && ['Söz verilen teslim', fmtDateTimeTr(promisedAt)],
  ['Durum', servisDurumAdi(kayit.status)],
])}
${imzalar(56, ['Cihazı teslim eden (müşteri)', `Teslim alan (${shop.name})`])}
<p class="not">${SERVIS_FIS_NOTU}</p>`,
  )
}
