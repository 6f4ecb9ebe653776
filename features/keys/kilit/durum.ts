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
/** After a prompt's screen it brings the app back at once, but a busy phone may notice late. */
const PENCERE_DONUS_MS = 3000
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
  onde: boolean
  /** When an action that leads out of the app was last begun. */
  disari: number | null
  /** When the app went to the background, whether for such an action, or perhaps for a prompt's screen. */
  yolculuk: { arka: number; dis: number | null; pencereyle: boolean } | null
  /** A system prompt: when it opened, if it is open, and when the last one closed. */
  pencere: { acildi: number | null; kapandi: number | null; terk: boolean }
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
  pencere: { acildi: null, kapandi: null, terk: false },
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

/** Whether the app is out of reach: hidden, or not yet known whether to be. */
export function ortulu(durum: KilitDurumu): boolean {
  return durum.oturum === 'aciliyor' || ortu(durum) !== null
}

/** When the machine wants to hear the time next. */
export function sonrakiSaat({ soru, acilis, onde }: KilitDurumu): number | null {
  if (!onde) return null
  if (soru?.asama === 'sirada') return soru.zaman
  return soru?.asama === 'acilis' && !acilis.tutuluyor ? soru.beri + ACILIS_BEKLEME_MS : null
}

/** Whether the system prompt on screen is to be taken away. */
export function pencereBirakilsin({ pencere, soru }: KilitDurumu): boolean {
  return pencere.acildi !== null && (pencere.terk || (soru?.asama === 'acik' && soru.yeniden))
}

export function kilitAdimi(eski: KilitDurumu, olay: KilitOlayi, simdi: number): KilitDurumu {
  const durum = isle(eski, olay, simdi)
  const soru = soruyuSurdur(eski, durum, simdi)
  const uyari = soru && !eski.soru ? { ...durum.uyari, hata: null } : durum.uyari
  return { ...durum, soru, uyari }
}

function isle(durum: KilitDurumu, olay: KilitOlayi, simdi: number): KilitDurumu {
  const { pencere } = durum
  switch (olay.tur) {
    case 'oturum':
      // Whoever can end the session from elsewhere must not get past the lock that way.
      return { ...durum, oturum: olay.oturum }
    case 'acilis':
      return { ...durum, acilis: { bitti: olay.bitti, tutuluyor: olay.tutuluyor } }
    case 'ayarlar': {
      // What the user has chosen since counts more than what was stored.
      const { tercih = olay.tercih, zorunlu = olay.zorunlu } = durum
      const { ekranKilidiVar } = olay
      const okunan = { ...durum, hazir: true, tercih, zorunlu, ekranKilidiVar }
      return { ...okunan, kilitli: durum.kilitli && etkinSure(okunan) !== null }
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
      return { ...durum, pencere: { acildi: simdi, kapandi: null, terk: false } }
    case 'pencereKapandi':
      return { ...durum, pencere: { acildi: null, kapandi: simdi, terk: false } }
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

/** Whether it was a prompt's screen that had taken the app's place, and has just given it back. */
function pencereGetirdi({ yolculuk, pencere }: KilitDurumu, simdi: number): boolean {
  const { kapandi } = pencere
  if (!yolculuk?.pencereyle || kapandi === null) return false
  return kapandi <= simdi && simdi - kapandi < PENCERE_DONUS_MS
}

function arkayaGecti(durum: KilitDurumu, simdi: number): KilitDurumu {
  const { pencere, disari: dis } = durum
  const pencereyle = kendiGecisi(pencere, simdi)
  const hemen = etkinSure(durum) === 0 && !pencereyle && !disPencereDonusu(dis, simdi, simdi)
  return {
    ...durum,
    onde: false,
    kilitli: durum.kilitli || hemen,
    pencere: { ...pencere, terk: pencere.acildi !== null && !pencereyle },
    // One action covers one trip.
    disari: null,
    yolculuk: { arka: simdi, dis, pencereyle },
  }
}

function oneGecti(durum: KilitDurumu, simdi: number): KilitDurumu {
  const { yolculuk } = durum
  const kilitlenir =
    yolculuk !== null &&
    !pencereGetirdi(durum, simdi) &&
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
  const { soru, acilis, onde, yolculuk } = durum
  if (soru?.asama === 'acik') return soru
  if (ortu(durum) !== 'kilit') return null
  // The system shows no prompt over an app that isn't in front. The return brings a new one.
  if (!onde) return yolculuk?.pencereyle ? soru : null
  if (!soru) {
    const gorundu = ortu(eski) !== 'kilit' || (!eski.onde && !pencereGetirdi(eski, simdi))
    if (!gorundu) return null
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
