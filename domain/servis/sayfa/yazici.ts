import type { IsletmeGorunumu } from '../../isletme/cevaplar'
import { fmtDateTimeTr } from '../../temel/bicim'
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
import type { ServisIcerigi, ServisKaydi } from '../kayit'
import { SERVIS_FIS_NOTU } from '../musteri/musteriMetni'
import { servisKoduMetni, servisTakipAdresi } from '../musteri/takipKodu'
import { etiketBilgileri, fisBilgileri } from './bilgiler'
import { etiketAriza } from './etiket'

// The same slip and label for receipt printers.

export function servisFisSatirlari(
  shop: IsletmeGorunumu,
  kayit: ServisKaydi,
  icerik: ServisIcerigi,
): FisSatiri[] {
  const { no, code, createdAt } = kayit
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
    ...fisBilgileri(kayit, icerik).map(({ ad, deger, kisa = deger, uzun, kalin }) =>
      uzun ? metin(`${ad}: ${deger}`) : iki(ad, kisa, kalin),
    ),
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
export function servisEtiketSatirlari(kayit: ServisKaydi, ariza: string): FisSatiri[] {
  const { cihaz, teslim, kod } = etiketBilgileri(kayit)
  return [
    metin(`SERVİS ${kayit.no}`, BASLIK),
    { t: 'qr', veri: servisTakipAdresi(kayit.code) },
    metin(cihaz, ORTA_KALIN),
    ...varsa(etiketAriza(ariza, ETIKET_ARIZASI), (yazi) => metin(yazi, ORTA)),
    ...varsa(teslim, (yazi) => metin(yazi, ORTA)),
    metin(kod, ORTA),
  ]
}
