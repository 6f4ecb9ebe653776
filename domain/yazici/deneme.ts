import { SITE_ADRESI } from '../kaynak'
import { FIS_SUTUN, type YaziciAyari } from './ayar'
import type { FisSatiri } from './satir'

/** A page that shows whether letters, width and QR code come out right. */
export function denemeFisSatirlari(
  shopName: string,
  { genislik, kodSayfasi, kodSayfasiNo }: YaziciAyari,
): FisSatiri[] {
  const sutun = FIS_SUTUN[genislik]
  return [
    { t: 'metin', metin: shopName, hiza: 'orta', kalin: true },
    { t: 'metin', metin: 'YAZICI DENEMESİ', hiza: 'orta', kalin: true, buyuk: true },
    { t: 'cizgi' },
    { t: 'metin', metin: 'ÇĞİÖŞÜ çğıöşü' },
    {
      t: 'metin',
      metin:
        'Bu satırda Türkçe harfler doğru görünmüyorsa Ayarlar’da kod sayfası numarasını değiştirin ya da “harfsiz” seçin.',
    },
    { t: 'metin', metin: '1234567890'.repeat(5).slice(0, sutun) },
    { t: 'iki', sol: 'Genişlik', sag: `${genislik} mm / ${sutun} karakter` },
    {
      t: 'iki',
      sol: 'Kod sayfası',
      sag: kodSayfasi === 'harfsiz' ? 'harfsiz' : `CP857 (${kodSayfasiNo})`,
    },
    { t: 'qr', veri: SITE_ADRESI },
  ]
}
