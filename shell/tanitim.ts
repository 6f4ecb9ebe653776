// The intro tells once what the app does: customers once per installation, each shop member once.
import { createContext, useContext } from 'react'
import type { SimgeAdi } from '@/design'
import { jsonOku } from '@/domain'
import type { EkranYolu } from './rotalar'

export type TanitimTuru = 'misafir' | 'isletme'

interface TanitimSayfasi {
  simge: SimgeAdi
  baslik: string
  metin: string
}

export const TANITIM: Readonly<Record<TanitimTuru, readonly TanitimSayfasi[]>> = {
  misafir: [
    {
      simge: 'map',
      baslik: 'Yakındaki varnocular',
      metin: 'Çevrenizdeki varnocuları haritada görün; arayın, yol tarifi alın, yorumları okuyun.',
    },
    {
      simge: 'checkmark.shield',
      baslik: 'İkinci el alırken kontrol',
      metin: "IMEI'den modeli görün, e-Devlet kaydına bakın, kontrol listesiyle adım adım alın.",
    },
    {
      simge: 'wrench.and.screwdriver',
      baslik: 'Tamirdeki telefonunuz',
      metin: 'Fişteki kodla durumunu takip edin; üye olursanız hazır olunca haber gelir.',
    },
    {
      simge: 'storefront',
      baslik: 'Varnocu musunuz?',
      metin:
        'Dükkânınız varsa alım-satım belgesi, IMEI ağı ve fiyat önerisi işletme hesabında, ücretsiz. Değilseniz uygulamayı üye olmadan kullanırsınız.',
    },
  ],
  isletme: [
    {
      simge: 'doc.text',
      baslik: 'Alım-satım belgesi',
      metin:
        'Tutmak zorunda olduğunuz belgeyi telefonda kesin: kişi bilgisi, imza, PDF ve arşiv. Ücretsiz.',
    },
    {
      simge: 'lock.shield',
      baslik: 'Müşteri bilgileri şifreli',
      metin: 'Ad, T.C., imza ve belgeler bu telefonda şifrelenir. Sunucu da biz de okuyamayız.',
    },
    {
      simge: 'key',
      baslik: '12 kelimelik kasa anahtarı',
      metin:
        'Şifrelemeyi kurarken verilir. Kâğıda yazıp saklayın: bütün telefonlarınızı kaybederseniz verilere yalnız onunla ulaşırsınız.',
    },
    {
      simge: 'barcode.viewfinder',
      baslik: 'IMEI ağı',
      metin:
        'Aldığınız cihazın IMEI numarasını sorgulayın; kayıp bildirimi olan cihazı almadan görün. Her bildirim incelenir.',
    },
  ],
}

export interface TanitimGirdisi {
  /** The app is up, and what has been seen is known. */
  hazir: boolean
  /** Nothing hides the app, and nobody is busy with their account. */
  serbest: boolean
  isletmeModu: boolean
  kullaniciId: string | null
  misafirGoruldu: boolean
  isletmeGorenler: readonly string[]
  /** The kind that a screen has asked for. */
  istenen: TanitimTuru | null
}

export function tanitimKarari(girdi: TanitimGirdisi): TanitimTuru | null {
  const { kullaniciId, isletmeGorenler } = girdi
  if (!girdi.hazir || !girdi.serbest) return null
  if (girdi.istenen) return girdi.istenen
  if (!girdi.isletmeModu) return girdi.misafirGoruldu ? null : 'misafir'
  return kullaniciId && !isletmeGorenler.includes(kullaniciId) ? 'isletme' : null
}

/** The members who have seen the business intro once one of a kind has been closed. */
export function tanitimBitti(
  tur: TanitimTuru,
  kullaniciId: string | null,
  isletmeGorenler: readonly string[],
): string[] {
  const yeniGoren = tur === 'isletme' && kullaniciId && !isletmeGorenler.includes(kullaniciId)
  return yeniGoren ? [...isletmeGorenler, kullaniciId] : [...isletmeGorenler]
}

/** Reads a stored list of user ids; whatever isn't one counts for nothing. */
export function gorenleriCoz(kayitli: string | null | undefined): string[] {
  const liste = jsonOku(kayitli ?? '')
  return Array.isArray(liste) ? liste.filter((id) => typeof id === 'string') : []
}

/** Where somebody with a shop goes from the end of the guest intro. */
export function varnocuHedefi(durum: {
  oturumAcik: boolean
  isletmeModu: boolean
}): { yol: EkranYolu; sonra: EkranYolu | null } | null {
  if (durum.isletmeModu) return null
  return durum.oturumAcik
    ? { yol: '/isletmeler', sonra: null }
    : { yol: '/giris', sonra: '/isletmeler' }
}

interface TanitimBaglami {
  /** Shows an intro now, whether or not it has been seen. */
  goster: (tur: TanitimTuru) => void
}

export const TanitimBaglamiKabi = createContext<TanitimBaglami | null>(null)

export function useTanitim(): TanitimBaglami {
  const baglam = useContext(TanitimBaglamiKabi)
  if (!baglam) throw new Error('TanitimSaglayici yok')
  return baglam
}
