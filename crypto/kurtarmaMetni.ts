import { KeyflowError } from './anahtarAkisi'
import { PhraseError } from './ifade'

/** What to tell the user when the phrase or the shop's keys fail; null for any other error. */
export function recoveryErrorText(error: unknown, deviceWord: string): string | null {
  if (error instanceof PhraseError) {
    switch (error.code) {
      case 'word_count':
        return '12 kelimenin hepsini yazın.'
      case 'unknown_word':
        return `${(error.position ?? 0) + 1}. kelime listede yok. Kartınızdaki yazımı kontrol edin.`
      case 'checksum':
        return 'Bir kelime hatalı, kartınızı kontrol edin.'
    }
  }
  if (error instanceof KeyflowError) {
    switch (error.code) {
      case 'wrong_phrase':
        return 'Bu kelimeler bu işletmenin kasa anahtarı değil.'
      case 'missing_versions':
        return `Bu ${deviceWord}da işletmenin güncel kasa anahtarı yok. Yetkili bir cihazdan Ayarlar › Cihazlar'da bu ${deviceWord}a anahtar verin ya da işlemi oradan yapın.`
      case 'no_material':
        return 'Bu işletmede kasa anahtarı kaydı bulunamadı.'
      case 'device_revoked':
        return `Bu ${deviceWord}a verilen yetki kaldırılmış. Ayarlar › Cihazlar'dan yeniden yetki isteyin.`
      case 'device_not_listed':
        return `Bu ${deviceWord} onaylı cihazlar arasında değil.`
    }
  }
  return null
}
