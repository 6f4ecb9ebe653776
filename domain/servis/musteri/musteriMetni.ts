import { type Gelen, tablodan } from '../../temel/gelen'
import type { UygulamaMusterileri } from '../cevaplar'
import { type ServisDurumu, servisAcik } from '../durum'
import { servisTakipAdresi } from './takipKodu'

// The words in which customers hear of their repair.

/** How a repair's status is told to the customer; the shop has shorter names of its own. */
export const SERVIS_MUSTERI_METNI: Readonly<
  Record<ServisDurumu, { baslik: string; metin: string }>
> = {
  alindi: {
    baslik: 'Telefonunuz teslim alındı',
    metin: 'Varnocu cihazınızı inceleyecek; durum değiştikçe burada görünür.',
  },
  inceleniyor: { baslik: 'İnceleniyor', metin: 'Arıza inceleniyor.' },
  onay_bekliyor: {
    baslik: 'Fiyat onayınız bekleniyor',
    metin: 'Tamir ücreti belli oldu; uygulamadan onaylayın ya da varnocuyla görüşün.',
  },
  parca_bekliyor: {
    baslik: 'Parça bekleniyor',
    metin: 'Gereken parça sipariş edildi; gelince tamire başlanacak.',
  },
  tamirde: { baslik: 'Tamirde', metin: 'Cihazınız tamir ediliyor.' },
  dis_serviste: {
    baslik: 'Uzman atölyede',
    metin: 'Cihazınız onarım için uzman atölyeye gönderildi; dönünce burada görünür.',
  },
  hazir: { baslik: 'Telefonunuz hazır', metin: 'Telefonunuzu teslim alabilirsiniz.' },
  teslim_edildi: { baslik: 'Teslim edildi', metin: 'Cihazınız size teslim edildi.' },
  iade: {
    baslik: 'Tamirsiz iade',
    metin: 'Cihazınız tamir edilmeden geri verildi; ayrıntı için varnocuyla görüşün.',
  },
  iptal: {
    baslik: 'Kayıt iptal edildi',
    metin: 'Bu servis kaydı varnocu tarafından iptal edildi.',
  },
}

/** For a status that this version doesn't know. */
const GUNCELLENDI = {
  baslik: 'Servis kaydınız güncellendi',
  metin: 'Telefonunuzun son durumunu varnocuya sorun.',
}

export const servisMusteriMetni = (durum: Gelen<ServisDurumu>) =>
  tablodan(SERVIS_MUSTERI_METNI, durum, GUNCELLENDI)

/** What stands there instead once the customer has answered and the shop hasn't gone on yet. */
export const SERVIS_KARAR_METNI = {
  baslik: 'Kararınız varnocuya iletildi',
  metin: 'Varnocu kararınıza göre devam edecek; durum değişince burada görünür.',
}

/** And while the shop asks about a price that it hasn't written down. */
export const SERVIS_UCRETSIZ_SORU = {
  baslik: SERVIS_MUSTERI_METNI.onay_bekliyor.baslik,
  metin: 'Tamir ücreti henüz yazılmadı; varnocuyla görüşün.',
}

/**
 * What customers who follow a repair still hear of it, as `BILDIRIMLI_DURUMLAR` has it. There is no more news of a
 * phone that is ready or has left the shop.
 */
export const servisHaberSozu = (durum: Gelen<ServisDurumu> = 'alindi'): string | null =>
  servisAcik(durum) && durum !== 'hazir'
    ? 'Fiyat onayınız gerekince, parça beklenince ve telefonunuz hazır olunca size haber verilir.'
    : null

const BAGLAMA =
  'Bu servis kaydını hesabınıza bağlıyorsunuz. Varnocu kaydın bağlandığını görür; telefon numaranızı yalnız paylaşmayı seçerseniz görür.'
const BAGI_KALDIRMA = 'Bağı istediğiniz an kaldırabilirsiniz.'

/** What customers agree to as they link a repair to their account. Phones without notifications are promised none. */
export const servisBaglamaOnayi = (durum: Gelen<ServisDurumu>, bildirimsiz = false) =>
  [BAGLAMA, !bildirimsiz && servisHaberSozu(durum), BAGI_KALDIRMA].filter(Boolean).join(' ')

export const SERVIS_UYELIK_CAGRISI =
  'Üye olup bu kodu hesabınıza bağlarsanız telefonunuz hazır olunca haber veririz.'

/** The same beside a repair whose status is known. */
export const servisUyelikCagrisi = (durum: Gelen<ServisDurumu>) =>
  servisHaberSozu(durum)
    ? SERVIS_UYELIK_CAGRISI
    : 'Üye olup bu kodu hesabınıza bağlarsanız bu servis kaydı hesabınızda durur.'

/** A code shows no price, and nothing can be approved by it. */
export const SERVIS_ONAY_YOLU =
  'Ücreti görmek ve onaylamak için bu kaydı aşağıdan hesabınıza bağlayın.'

export const SERVIS_KOD_YOK =
  'Bu kodla bir servis kaydı bulunamadı. Fişteki 8 karakterli kodu kontrol edin; teslimden 90 gün sonra kod kapanır.'

/** At the foot of every receipt that a customer gets for a phone. */
export const SERVIS_FIS_NOTU =
  'Telefonunuzun durumunu Varnocu uygulamasında bu takip koduyla görebilirsiniz. Kişisel bilgileriniz yalnız bu işletmede, uçtan uca şifreli saklanır; yalnız size SMS gönderilirse numaranız ve mesaj sunucudan şifresiz geçer. Cihazı teslim alırken bu fişi gösterin.'

export interface TakipBilgisi {
  status: Gelen<ServisDurumu>
  code: string
  shopName: string
  /** The customer has answered what the status asks. */
  kararVerildi?: boolean
}

/** For the shop to hand to WhatsApp or to the phone's own messages. */
export function servisPaylasMetni(bilgi: TakipBilgisi): string {
  const { shopName, code, status, kararVerildi } = bilgi
  const { baslik } = kararVerildi ? SERVIS_KARAR_METNI : servisMusteriMetni(status)
  return `${shopName}: ${baslik}. Telefonunuzun durumunu buradan takip edebilirsiniz: ${servisTakipAdresi(code)}`
}

/** How many customers came through the app, for the shop's own list. */
export function uygulamaMusteriMetni({ total, last30d }: UygulamaMusterileri): {
  baslik: string
  alt: string
} {
  if (!total) {
    return {
      baslik: 'Uygulamadan gelen müşteri yok',
      alt: 'Fişteki kodla telefonunu hesabına bağlayan müşteri burada sayılır.',
    }
  }
  const yeniler = last30d ? `Son 30 günde ${last30d} yeni. ` : ''
  return {
    baslik: `Uygulamadan gelen müşteri: ${total}`,
    alt: `${yeniler}Fişteki kodla bağlandılar; dükkânınız favorilerine eklendi.`,
  }
}
