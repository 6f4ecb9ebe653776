import type { Dogrulama } from '../isletme/cevaplar'
import type { Gelen } from '../temel/gelen'

// What still stands between the members of a shop and full use of the app.

export interface YapilacaklarGirdisi {
  sahip: boolean
  verification: Gelen<Dogrulama>
  hasTaxDocument: boolean
  encryptionReady: boolean
  /** This phone's standing; null while unknown, or without encryption. */
  cihaz: 'yetkili' | 'bekliyor' | 'yetkisiz' | null
  /** Other phones that want into the shop's records, and that this one could let in. */
  bekleyenler: number
  /** Legal texts await this user's acceptance. */
  sozlesme: boolean
  /** The reminder to check the recovery words. */
  dogrulama: { goster: false } | { goster: true; kalici: boolean }
}

export interface Yapilacak {
  id: 'sozlesme' | 'sifreleme' | 'levha' | 'cihaz' | 'onay' | 'dogrulama'
  baslik: string
  /** Left out where nothing is to be done but wait. */
  alt?: string
  ton: 'warning' | 'accent' | 'neutral' | 'danger'
  /** Whether it leads somewhere. */
  eylem: boolean
}

interface Yapilacaklar {
  /** Null once every step is done. */
  hazirlik: { biten: number; toplam: number } | null
  maddeler: Yapilacak[]
}

const HAZIRLIK_ADIMI = 3

export function yapilacaklar(girdi: YapilacaklarGirdisi): Yapilacaklar {
  const { sahip, verification, encryptionReady, cihaz, dogrulama } = girdi
  const maddeler: Yapilacak[] = []

  if (girdi.sozlesme) {
    maddeler.push({
      id: 'sozlesme',
      baslik: 'Onayınızı bekleyen metin var',
      alt: 'Güncellenen sözleşmeleri okuyup onaylayın.',
      ton: 'warning',
      eylem: true,
    })
  }
  if (!encryptionReady) {
    maddeler.push({
      id: 'sifreleme',
      baslik: sahip ? 'Şifrelemeyi kurun' : 'Şifreleme henüz kurulmadı',
      alt: sahip
        ? 'Belge kesmek için 12 kelimelik kasa anahtarınızı oluşturun.'
        : 'İşletme sahibi şifrelemeyi kurunca belge kesebilirsiniz.',
      ton: 'accent',
      eylem: sahip,
    })
  }
  if (verification === 'pending') {
    maddeler.push({ id: 'levha', ...levhaMetni(girdi), ton: 'neutral', eylem: false })
  }
  if (encryptionReady && cihaz && cihaz !== 'yetkili') {
    maddeler.push({
      id: 'cihaz',
      baslik: 'Bu telefon şifreli verileri açamıyor',
      alt: cihazMetni(cihaz, sahip),
      ton: 'warning',
      eylem: true,
    })
  }
  if (sahip && cihaz === 'yetkili' && girdi.bekleyenler > 0) {
    maddeler.push({
      id: 'onay',
      baslik: `${girdi.bekleyenler} telefon onayınızı bekliyor`,
      alt: 'Siz onaylayana kadar müşteri bilgilerini açamaz.',
      ton: 'warning',
      eylem: true,
    })
  }
  // Only a phone that opens the shop's records can check the words.
  const cihazEngeli = cihaz === 'bekliyor' || cihaz === 'yetkisiz'
  if (encryptionReady && sahip && !cihazEngeli && dogrulama.goster) {
    maddeler.push({
      id: 'dogrulama',
      baslik: 'Kasa anahtarınızı doğrulama zamanı',
      alt: 'Kartınızdaki 12 kelime hâlâ işletmenizi açıyor mu, kontrol edin.',
      ton: dogrulama.kalici ? 'danger' : 'warning',
      eylem: true,
    })
  }

  const biten = 1 + Number(verification === 'verified') + Number(encryptionReady)
  return {
    hazirlik: biten < HAZIRLIK_ADIMI ? { biten, toplam: HAZIRLIK_ADIMI } : null,
    maddeler,
  }
}

function levhaMetni({ hasTaxDocument, sahip }: YapilacaklarGirdisi) {
  if (hasTaxDocument) return { baslik: 'Vergi levhanız inceleniyor' }
  return sahip
    ? {
        baslik: 'Vergi levhasını yükleyin',
        alt: 'Onaylanınca IMEI ağ sonuçları ve kayıp bildirimi açılır. Belge kesmek için onayı beklemeniz gerekmez.',
      }
    : {
        baslik: 'Vergi levhası henüz yüklenmedi',
        alt: 'İşletme sahibi vergi levhasını yükleyince onay süreci başlar.',
      }
}

function cihazMetni(cihaz: 'bekliyor' | 'yetkisiz', sahip: boolean): string {
  if (cihaz === 'bekliyor') return 'Bu telefon onay bekliyor.'
  return sahip
    ? 'Bu telefonu kasa anahtarınızla ya da başka cihazınızdan açın.'
    : 'Bu telefonu ekleyip sahibin onayını bekleyin.'
}
