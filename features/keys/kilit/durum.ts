/**
 * The app lock as a state machine. It knows nothing of the phone: everything that happens comes in as
 * an event with its time, and what is to be done follows from the state.
 *
 * It covers a start, a return from the background, trips outside that the app itself began, and the
 * prompts of the lock screen. A system prompt can move the app to the background and back by itself,
 * and a user can leave the app while it shows; the two must not be taken for each other.
 */
import type { OturumDurumu } from '@/session'
import { disPencereDonusu, donusteKilit, VARSAYILAN_SURE_MS, yenidenSor } from './kurallar'

/** The system's own move to the background comes at once; a later one is the user leaving. */
const PENCERE_KENDI_GECIS_MS = 1000
/** The first prompt waits so long for the app to have started. */
const ACILIS_BEKLEME_MS = 3000
const ACILISTAN_SONRA_MS = 300
/** The system needs this long to take a prompt down before it can show another. */
const PENCERE_KAPANMA_MS = 400

export type KilitSonucu =
  | { tamam: true }
  | {
      tamam: false
      /** "parolaYok": the phone has no screen lock, so nothing was asked. */
      hazirlik: 'hazir' | 'parolaYok'
      hata: string | null
      /** The platform's failure code, or "terk" when the user left the app meanwhile. */
      kod?: string
      /** How long the prompt stood. */
      ms?: number
    }

type Soru =
  /** Waits since `beri` for the app to have started. */
  | { asama: 'acilis'; beri: number }
  | { asama: 'sirada'; zaman: number; tekrarHakki: boolean }
  /** The phone asks. `yeniden`: the user wants another prompt in its place. */
  | { asama: 'acik'; tekrarHakki: boolean; yeniden: boolean }

export type KilitDurumu = {
  oturum: OturumDurumu
  /** The app's start is over, and no update holds the first prompt back. */
  acilis: { bitti: boolean; tutuluyor: boolean }
  kilitli: boolean
  /** The settings have been looked for. Those that couldn't be read are still undefined. */
  hazir: boolean
  tercih: number | null | undefined
  zorunlu: boolean | undefined
  ekranKilidiVar: boolean
  /** The user has the app in front, perhaps under a system prompt. */
  onde: boolean
  /** When an action that leads out of the app was last begun. */
  disari: number | null
  /** When the app was left, and whether for such an action. */
  yolculuk: { arka: number; dis: number | null } | null
  /** A system prompt: when it opened, if it is open, and what happened under it. */
  pencere: { acildi: number | null; arkada: boolean; terk: boolean }
  soru: Soru | null
  /** What the lock screen tells about the last prompt. */
  uyari: { hazirlik: 'hazir' | 'parolaYok'; hata: string | null }
}

export const BASLANGIC: KilitDurumu = {
  oturum: 'aciliyor',
  acilis: { bitti: false, tutuluyor: false },
  kilitli: true,
  hazir: false,
  tercih: undefined,
  zorunlu: undefined,
  ekranKilidiVar: false,
  onde: true,
  disari: null,
  yolculuk: null,
  pencere: { acildi: null, arkada: false, terk: false },
  soru: null,
  uyari: { hazirlik: 'hazir', hata: null },
}

export type KilitOlayi =
  | { tur: 'oturum'; oturum: OturumDurumu }
  | { tur: 'acilis'; bitti: boolean; tutuluyor: boolean }
  /** The settings as read; what is undefined couldn't be read. */
  | ({ tur: 'ayarlar' } & Pick<KilitDurumu, 'tercih' | 'zorunlu' | 'ekranKilidiVar'>)
  | { tur: 'tercih'; tercih: number | null }
  | { tur: 'zorunlu'; zorunlu: boolean }
  | { tur: 'disari' }
  | { tur: 'arkaya' }
  | { tur: 'one' }
  /** The system told why the app is being left. */
  | { tur: 'cikti'; neden: string }
  | { tur: 'pencereAcildi' }
  | { tur: 'pencereKapandi' }
  | { tur: 'dugme' }
  | { tur: 'cevap'; sonuc: KilitSonucu }
  | { tur: 'saat' }

/** The delay after which the lock asks; null while it is off. */
export function etkinSure({ tercih, zorunlu, ekranKilidiVar }: KilitDurumu): number | null {
  if (typeof tercih === 'number') return tercih
  // Settings that couldn't be read may have it on. Without a screen lock nobody could unlock it.
  const belirsiz = tercih === undefined || zorunlu === undefined
  return zorunlu || (belirsiz && ekranKilidiVar) ? VARSAYILAN_SURE_MS : null
}

/** What hides the app: a blank cover until the settings are read, then the lock screen. */
export function ortu(durum: KilitDurumu): 'bos' | 'kilit' | null {
  if (durum.oturum !== 'acik') return null
  if (!durum.hazir) return 'bos'
  return durum.kilitli ? 'kilit' : null
}

/** When the machine wants to hear the time next. */
export function sonrakiSaat({ soru, acilis }: KilitDurumu): number | null {
  if (soru?.asama === 'sirada') return soru.zaman
  return soru?.asama === 'acilis' && !acilis.tutuluyor ? soru.beri + ACILIS_BEKLEME_MS : null
}

/** Whether the system prompt on screen is to be taken away. */
export function pencereBirakilsin({ pencere, soru }: KilitDurumu): boolean {
  return pencere.acildi !== null && (pencere.terk || (soru?.asama === 'acik' && soru.yeniden))
}

export function kilitAdimi(eski: KilitDurumu, olay: KilitOlayi, simdi: number): KilitDurumu {
  const yeni = isle(eski, olay, simdi)
  // A lock that is off holds nothing, so that switching it on later doesn't lock at once.
  const durum = yeni.hazir && etkinSure(yeni) === null ? { ...yeni, kilitli: false } : yeni
  const soru = soruyuSurdur(eski, durum, simdi)
  const uyari = soru && !eski.soru ? { ...durum.uyari, hata: null } : durum.uyari
  return { ...durum, soru, uyari }
}

function isle(durum: KilitDurumu, olay: KilitOlayi, simdi: number): KilitDurumu {
  const { pencere } = durum
  switch (olay.tur) {
    case 'oturum': {
      const kilitli = durum.kilitli && olay.oturum !== 'girisYok'
      return { ...durum, oturum: olay.oturum, kilitli }
    }
    case 'acilis':
      return { ...durum, acilis: { bitti: olay.bitti, tutuluyor: olay.tutuluyor } }
    case 'ayarlar': {
      // What the user has chosen since counts more than what was stored.
      const { tercih = olay.tercih, zorunlu = olay.zorunlu } = durum
      return { ...durum, hazir: true, tercih, zorunlu, ekranKilidiVar: olay.ekranKilidiVar }
    }
    case 'tercih':
      return { ...durum, tercih: olay.tercih }
    case 'zorunlu':
      return { ...durum, zorunlu: olay.zorunlu }
    case 'disari':
      return { ...durum, disari: simdi }
    case 'arkaya':
      return arkayaGecti(durum, simdi)
    case 'one':
      return oneGecti(durum, simdi)
    case 'cikti':
      return pencere.acildi === null || (olay.neden === 'durdu' && kendiGecisi(pencere, simdi))
        ? durum
        : { ...durum, pencere: { ...pencere, terk: true } }
    case 'pencereAcildi':
      return { ...durum, pencere: { acildi: simdi, arkada: false, terk: false } }
    case 'pencereKapandi':
      return { ...durum, pencere: { ...pencere, acildi: null, terk: false } }
    case 'dugme':
      return dugmeyeBasildi(durum)
    case 'cevap':
      return cevapGeldi(durum, olay.sonuc, simdi)
    case 'saat':
      return durum
  }
}

function kendiGecisi({ acildi, terk }: KilitDurumu['pencere'], simdi: number): boolean {
  return acildi !== null && !terk && simdi - acildi < PENCERE_KENDI_GECIS_MS
}

function arkayaGecti(durum: KilitDurumu, simdi: number): KilitDurumu {
  const { pencere, disari } = durum
  if (kendiGecisi(pencere, simdi)) return { ...durum, pencere: { ...pencere, arkada: true } }
  const hemen = etkinSure(durum) === 0 && !disPencereDonusu(disari, simdi, simdi)
  return {
    ...durum,
    onde: false,
    kilitli: durum.kilitli || hemen,
    pencere: { ...pencere, terk: pencere.acildi !== null },
    // One action covers one trip.
    disari: null,
    yolculuk: { arka: simdi, dis: disari },
  }
}

function oneGecti(durum: KilitDurumu, simdi: number): KilitDurumu {
  const { pencere, yolculuk } = durum
  if (pencere.arkada) return { ...durum, pencere: { ...pencere, arkada: false } }
  const kilitlenir =
    yolculuk !== null &&
    !disPencereDonusu(yolculuk.dis, yolculuk.arka, simdi) &&
    donusteKilit(yolculuk.arka, simdi, etkinSure(durum))
  return { ...durum, onde: true, kilitli: durum.kilitli || kilitlenir, yolculuk: null }
}

function dugmeyeBasildi(durum: KilitDurumu): KilitDurumu {
  const { soru } = durum
  if (!soru) return { ...durum, soru: { asama: 'acik', tekrarHakki: false, yeniden: false } }
  return soru.asama === 'acik' ? { ...durum, soru: { ...soru, yeniden: true } } : durum
}

function cevapGeldi(durum: KilitDurumu, sonuc: KilitSonucu, simdi: number): KilitDurumu {
  if (sonuc.tamam) return { ...durum, kilitli: false, soru: null, uyari: BASLANGIC.uyari }
  const acik = durum.soru?.asama === 'acik' ? durum.soru : null
  const { hazirlik, hata, kod, ms } = sonuc
  if (kod === 'terk') {
    const soru: Soru | null = durum.onde ? { asama: 'acilis', beri: simdi } : null
    return { ...durum, soru }
  }
  if (acik?.yeniden || (acik?.tekrarHakki && yenidenSor(kod, ms))) {
    const zaman = simdi + PENCERE_KAPANMA_MS
    return { ...durum, soru: { asama: 'sirada', zaman, tekrarHakki: false } }
  }
  return { ...durum, soru: null, uyari: { hazirlik, hata } }
}

/** Starts the prompt that is due by itself, and takes a waiting one on. */
function soruyuSurdur(eski: KilitDurumu, durum: KilitDurumu, simdi: number): Soru | null {
  const { soru, acilis, onde } = durum
  const bekler = onde && ortu(durum) === 'kilit'
  if (soru?.asama === 'acik') return soru
  // The system shows no prompt over an app that isn't in front. The return brings a new one.
  if (!bekler) return null
  if (!soru) {
    const bekliyordu = eski.onde && ortu(eski) === 'kilit'
    if (bekliyordu) return null
    return soruyuSurdur(eski, { ...durum, soru: { asama: 'acilis', beri: simdi } }, simdi)
  }
  if (soru.asama === 'acilis') {
    const basladi = acilis.bitti || simdi >= soru.beri + ACILIS_BEKLEME_MS
    if (acilis.tutuluyor || !basladi) return soru
    return { asama: 'sirada', zaman: simdi + ACILISTAN_SONRA_MS, tekrarHakki: true }
  }
  return simdi >= soru.zaman
    ? { asama: 'acik', tekrarHakki: soru.tekrarHakki, yeniden: false }
    : soru
}
