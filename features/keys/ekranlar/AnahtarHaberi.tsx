import { Uyari } from '@/ui'
import type { BorcSonucu } from '../dondurme'

/** What became of the new key that follows when the words have opened a phone. */
export function AnahtarHaberi({ borc }: { borc: BorcSonucu | undefined }) {
  switch (borc) {
    case 'odendi':
      return (
        <Uyari simge="checkmark.circle" testID="kurtarma-donduruldu" ton="success">
          Şifreleme anahtarı yenilendi: kayıp telefonlar bundan sonraki verileri açamaz.
        </Uyari>
      )
    case 'ifadeGerek':
      return (
        <Uyari simge="exclamationmark.triangle" testID="kurtarma-dondurulmedi" ton="warning">
          Şifreleme anahtarı yenilenemedi. Ayarlar → Şifreleme anahtarını yenile ekranından tekrar
          deneyin.
        </Uyari>
      )
    case undefined:
      return (
        <Uyari simge="clock" testID="kurtarma-dondurulecek" ton="warning">
          Bağlantı koptu. Şifreleme anahtarı, bağlantı gelince kendiliğinden yenilenir.
        </Uyari>
      )
    case 'yok':
      return null
  }
}
