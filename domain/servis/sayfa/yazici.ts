import type { IsletmeGorunumu } from '../../isletme/cevaplar'
import { fmtDateTimeTr, fmtTry, formatDateTr } from '../../temel/bicim'
import { fmtTrPhone } from '../../temel/iletisim'
import {
  BASLIK,
  CIZGI,
  dukkanSatirlari,
  type FisSatiri,
  iki,
  metin,
  ORTA,
  ORTA_KALIN,
  varsa,
} from '../../yazici/satir'
import { servisDurumAdi } from '../durum'
import { servisGirisSatirlari } from '../gelisHali'
import type { ServisIcerigi, ServisKaydi } from '../kayit'
import { SERVIS_FIS_NOTU } from '../musteri/musteriMetni'
import { servisKoduMetni, servisTakipAdresi } from '../musteri/takipKodu'
import { etiketAriza } from './etiket'

// The same slip and label for receipt printers.

export function servisFisSatirlari(
  shop: IsletmeGorunumu,
  kayit: ServisKaydi,
  icerik: ServisIcerigi,
): FisSatiri[] {
  const { no, code, createdAt, deviceLabel, priceEstimateTry, priceFinalTry, promisedAt } = kayit
  const { musteri, imei, ariza, aksesuar } = icerik
  return [
    ...dukkanSatirlari(shop),
    metin('SERVİS FİŞİ', BASLIK),
    iki('Kayıt no', String(no)),
    iki('Tarih', fmtDateTimeTr(createdAt)),
    CIZGI,
    metin('Takip kodu', ORTA),
    metin(servisKoduMetni(code), BASLIK),
    { t: 'qr', veri: servisTakipAdresi(code) },
    metin('QR’ı telefon kamerasıyla okutun ya da kodu varnocu’ya yazın.', ORTA),
    CIZGI,
    iki('Müşteri', musteri.ad),
    iki('Telefon', fmtTrPhone(musteri.telefon)),
    iki('Cihaz', deviceLabel),
    ...varsa(imei, (numara) => iki('IMEI', numara)),
    metin(`Arıza: ${ariza}`),
    ...varsa(aksesuar, (alinanlar) => metin(`Teslim alınanlar: ${alinanlar}`)),
    ...servisGirisSatirlari(icerik).map(({ k, v }) => metin(`${k}: ${v}`)),
    iki('Tahmini ücret', priceEstimateTry ? fmtTry(priceEstimateTry) : 'İncelemeden sonra'),
    ...varsa(priceFinalTry, (ucret) => iki('Ücret', fmtTry(ucret), true)),
    ...varsa(promisedAt, (zaman) => iki('Söz verilen teslim', fmtDateTimeTr(zaman))),
    iki('Durum', servisDurumAdi(kayit.status)),
    CIZGI,
    { t: 'bos', n: 2 },
    metin('Teslim eden (müşteri) imza'),
    { t: 'bos', n: 2 },
    metin(`Teslim alan (${shop.name})`),
    CIZGI,
    metin(SERVIS_FIS_NOTU),
  ]
}

const ETIKET_ARIZASI = 64

/** The printer cuts by itself at the end. */
export function servisEtiketSatirlari(
  { no, code, deviceLabel, promisedAt }: ServisKaydi,
  ariza: string,
): FisSatiri[] {
  return [
    metin(`SERVİS ${no}`, BASLIK),
    { t: 'qr', veri: servisTakipAdresi(code) },
    metin(deviceLabel, ORTA_KALIN),
    ...varsa(etiketAriza(ariza, ETIKET_ARIZASI), (yazi) => metin(yazi, ORTA)),
    ...varsa(promisedAt, (zaman) => metin(`Teslim ${formatDateTr(zaman)}`, ORTA)),
    metin(servisKoduMetni(code), ORTA),
  ]
}
