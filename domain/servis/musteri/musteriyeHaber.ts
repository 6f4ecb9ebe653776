import { type Gelen, tablodan } from '../../temel/gelen'
import type { Zaman } from '../../temel/istanbul'
import { musteriKarari, type ServisDurumu } from '../durum'
import type { MusteriOnayi } from '../kayit'
import { servisTakvimi, type TakvimeGiren } from '../takvim'
import { servisTakipAdresi } from './takipKodu'

// When the shop is told to reach its customer, and with what words.

const HABERLER: Readonly<Partial<Record<ServisDurumu, { baslik: string; ne: string }>>> = {
  hazir: { baslik: 'Telefon hazır: müşteriye haber verin', ne: 'gelip alabileceğini' },
  onay_bekliyor: {
    baslik: 'Onay bekleniyor: müşteriye ücreti sorun',
    ne: 'tamir ücretine onay vermesi gerektiğini',
  },
}

interface HaberOnerisi {
  baslik: string
  aciklama: string
}

/** Null while the customer has nothing to do, or has answered already. */
export function haberOnerisi(
  durum: Gelen<ServisDurumu>,
  takipEden: number,
  onay: MusteriOnayi | null,
): HaberOnerisi | null {
  const haber = tablodan(HABERLER, durum, null)
  if (!haber || musteriKarari(durum, onay)) return null
  const { baslik, ne } = haber
  // Nobody here learns whether the customer's phone has shown anything.
  const aciklama = takipEden
    ? `Müşteri uygulamadan takip ediyor ama bildirimi görmemiş olabilir; ${ne} SMS ya da WhatsApp ile de iletin.`
    : `Müşteri uygulamadan takip etmiyor; ${ne} SMS ya da WhatsApp ile iletin.`
  return { baslik, aciklama }
}

export interface TeslimHatirlatmasi extends HaberOnerisi {
  gun: number
  /** What the shop has to mind by now. */
  not: string | null
}

/** For a phone that was ready days ago and is still here. */
export function teslimHatirlatma(kayit: TakvimeGiren, simdi: Zaman): TeslimHatirlatmasi | null {
  const takvim = servisTakvimi(kayit, simdi)
  if (takvim?.tur !== 'bekliyor') return null
  const { gun } = takvim
  return {
    gun,
    baslik: `${gun} gündür hazır, teslim alınmadı`,
    aciklama:
      'Müşteriye telefonunun hazır olduğunu hatırlatın. Paylaşılan mesajda gün sayısı da yazar; SMS yalnız hazır olduğunu söyler.',
    not: beklemeNotu(gun),
  }
}

function beklemeNotu(gun: number): string | null {
  if (gun >= 60) {
    return '60 günü geçti. Cihazı elden çıkarmadan önce müşteriye son kez yazılı bildirin ve bir hukukçuya danışın; kendiliğinden satmayın.'
  }
  return gun >= 30
    ? '30 günü geçti. Hatırlatmayı yazılı gönderin: “Müşteriye mesaj” bölümünden yazdığınız SMS bu kayıtta durur, WhatsApp mesajı telefonunuzda.'
    : null
}

interface HatirlatmaBilgisi {
  shopName: string
  code: string
  gun: number
}

export function servisHatirlatmaMetni({ shopName, code, gun }: HatirlatmaBilgisi): string {
  return `${shopName}: Telefonunuz ${gun} gündür hazır, teslim almanızı bekliyoruz. Durum: ${servisTakipAdresi(code)}`
}
