import { SITE_ADRESI } from '../kaynak'
import { FIS_SUTUN, type YaziciAyari } from './ayar'
import { BASLIK, CIZGI, type FisSatiri, iki, metin, ORTA_KALIN } from './satir'

/** A page that shows whether letters, width and QR code come out right. */
export function denemeFisSatirlari(
  shopName: string,
  { genislik, kodSayfasi, kodSayfasiNo }: YaziciAyari,
): FisSatiri[] {
  const sutun = FIS_SUTUN[genislik]
  return [
    metin(shopName, ORTA_KALIN),
    metin('YAZICI DENEMESİ', BASLIK),
    CIZGI,
    metin('ÇĞİÖŞÜ çğıöşü'),
    metin(
      'Bu satırda Türkçe harfler doğru görünmüyorsa Ayarlar’da kod sayfası numarasını değiştirin ya da “harfsiz” seçin.',
    ),
    metin('1234567890'.repeat(5).slice(0, sutun)),
    iki('Genişlik', `${genislik} mm / ${sutun} karakter`),
    iki('Kod sayfası', kodSayfasi === 'harfsiz' ? 'harfsiz' : `CP857 (${kodSayfasiNo})`),
    { t: 'qr', veri: SITE_ADRESI },
  ]
}
