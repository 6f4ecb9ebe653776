/** The app lock of this run: brings the phone's events to the state machine and does what it says. */
import { haberci } from '@/domain'
import {
  type DogrulamaSonucu,
  guvenlikSeviyesi,
  kimlikSor,
  kimlikSormayiBirak,
} from '@/platform/kimlik'
import { bekleyenleriBirak, disariDinle, ortuyuBildir } from '@/platform/ortu'
import { cikisDinle, durumDinle } from '@/platform/uygulamaDurumu'
import { DepoHatasi, dizinEksik, gizli, tercih as tercihDeposu } from '@/session'
import { acilisDinle, acilisDurumu } from '@/shell'
import {
  BASLANGIC,
  type KilitDurumu,
  type KilitOlayi,
  type KilitSonucu,
  kilitAdimi,
  ortulu,
  pencereBirakilsin,
  sonrakiSaat,
} from './durum'
import { KAPALI, kilitHataMetni, kilitZorunlu, tercihCoz, VARSAYILAN_SURE_MS } from './kurallar'

const TEKRAR_ARASI_MS = 350
const GUN_MS = 86_400_000

const METINLER = {
  mesaj: 'varnocu kilidini açın',
  vazgec: 'Vazgeç',
  parola: 'Parolayı kullan',
}

let durum = BASLANGIC
let saat: ReturnType<typeof setTimeout> | undefined
const { haberVer, dinle } = haberci()

export function kilitDurumu(): KilitDurumu {
  return durum
}

/** Hears every change; gives the operation that ends it. */
export const kilidiDinle = dinle

/** How long the phone has slept while the app was away: its counter may stand still meanwhile. */
let uyunan = 0

/** The lock's own time. Whoever sets the phone's clock back doesn't change it. */
const simdi = () => performance.now() + uyunan

export function bildir(olay: KilitOlayi): void {
  const eski = durum
  durum = kilitAdimi(eski, olay, simdi())

  // A prompt that hangs may not have heard the first time.
  const yeniden = olay.tur === 'dugme' || !pencereBirakilsin(eski)
  if (pencereBirakilsin(durum) && yeniden) pencereyiBirak()
  if (durum.soru?.asama === 'acik' && eski.soru?.asama !== 'acik') {
    dogrula().then((sonuc) => bildir({ tur: 'cevap', sonuc }))
  }
  if (olay.tur === 'oturum' && olay.oturum !== 'acik') bekleyenleriBirak()
  ortuyuBildir({ ortulu: ortulu(durum), onde: durum.onde })
  clearTimeout(saat)
  const sonraki = sonrakiSaat(durum)
  if (sonraki !== null) saat = setTimeout(() => bildir({ tur: 'saat' }), sonraki - simdi())
  haberVer()
}

let oncekiniBirak = () => {}

/**
 * Locks the app that is being drawn, and follows the phone until the given operation ends it. Android may throw
 * all screens away while the app runs, and draws them anew before it has let go of the old ones.
 */
export function kilidiBaslat(): () => void {
  oncekiniBirak()
  durum = BASLANGIC
  const acilisDegisti = () => {
    const { bitti, tutuluyor } = acilisDurumu()
    bildir({ tur: 'acilis', bitti, tutuluyor })
  }
  acilisDegisti()
  let ayrildi = 0
  const birakilacaklar = [
    acilisDinle(acilisDegisti),
    durumDinle((uygulama) => {
      if (uygulama === 'background') {
        ayrildi = Date.now()
        bildir({ tur: 'arkaya' })
      }
      if (uygulama !== 'active') return
      if (durum.yolculuk) {
        const uzakta = Date.now() - ayrildi
        // A clock that was set back doesn't tell how long it was.
        uyunan += uzakta < 0 ? GUN_MS : Math.max(0, uzakta - (simdi() - durum.yolculuk.arka))
      }
      bildir({ tur: 'one' })
      const { hazir, tercih, zorunlu } = durum
      if (hazir && (tercih === undefined || zorunlu === undefined)) ayarlariOku()
    }),
    cikisDinle((neden) => bildir({ tur: 'cikti', neden })),
    disariDinle(() => bildir({ tur: 'disari' })),
    gizli.dinle(() => void zorunluMu().catch(() => {})),
  ]
  oncekiniBirak = () => {
    if (birakilacaklar.length === 0) return
    for (const birak of birakilacaklar.splice(0)) birak()
    bekleyenleriBirak()
    ortuyuBildir({ ortulu: false, onde: true })
  }
  return oncekiniBirak
}

export async function ayarlariOku(): Promise<void> {
  const okunamadi = () => undefined
  const [tercih, zorunlu, seviye] = await Promise.all([
    tercihDeposu.oku('kilit').then(tercihCoz).catch(okunamadi),
    cihazAnahtariVar().catch(okunamadi),
    guvenlikSeviyesi().catch(() => 0),
  ])
  bildir({ tur: 'ayarlar', tercih, zorunlu, ekranKilidiVar: seviye > 0 })
}

/** Fails when nobody can tell. */
async function cihazAnahtariVar(): Promise<boolean> {
  const adlar = await gizli.adlar()
  const zorunlu = kilitZorunlu(adlar)
  if (!zorunlu && dizinEksik(adlar)) throw new Error('dizin_eksik')
  return zorunlu
}

async function zorunluMu(): Promise<boolean> {
  const zorunlu = await cihazAnahtariVar()
  bildir({ tur: 'zorunlu', zorunlu })
  return zorunlu
}

/** A choice counts once it is stored: nobody relies on a lock that the next start doesn't know of. */
async function tercihYaz(tercih: number | null): Promise<void> {
  await tercihDeposu.yaz('kilit', tercih === null ? KAPALI : String(tercih))
  bildir({ tur: 'tercih', tercih })
}

/** Sets the delay, or switches the lock off with null. False when it has to stay on. Fails with the store. */
export async function sureSec(ms: number | null): Promise<boolean> {
  if (ms === null && (await zorunluMu().catch(() => true))) return false
  await tercihYaz(ms)
  return true
}

/** Switches the lock on, once the user has shown that they can open it. */
export async function kilidiAc(): Promise<KilitSonucu> {
  const sonuc = await dogrula()
  if (!sonuc.tamam) return sonuc
  try {
    await tercihYaz(durum.tercih ?? VARSAYILAN_SURE_MS)
    return sonuc
  } catch (hata) {
    if (!(hata instanceof DepoHatasi)) throw hata
    return { tamam: false, hazirlik: 'hazir', hata: hata.message }
  }
}

async function pencereyiBirak(): Promise<void> {
  await kimlikSormayiBirak().catch(() => {})
}

/** Lets the phone check its user: fingerprint, face or the device passcode. */
async function dogrula(): Promise<KilitSonucu> {
  try {
    if ((await guvenlikSeviyesi()) <= 0) return { tamam: false, hazirlik: 'parolaYok', hata: null }
    // Android never answers for a prompt over an app that has just been left.
    if (!durum.onde) return { tamam: false, hazirlik: 'hazir', hata: null, kod: 'terk' }
    const acildi = simdi()
    bildir({ tur: 'pencereAcildi' })
    const cevap = await pencereAc()
    if (cevap.tamam) return cevap
    const { kod } = cevap
    if (durum.pencere.terk) return { tamam: false, hazirlik: 'hazir', hata: null, kod: 'terk' }
    const ms = simdi() - acildi
    return { tamam: false, hazirlik: 'hazir', hata: kilitHataMetni(kod), kod, ms }
  } catch {
    return { tamam: false, hazirlik: 'hazir', hata: 'Doğrulanamadı. Yeniden deneyin.' }
  } finally {
    bildir({ tur: 'pencereKapandi' })
  }
}

async function pencereAc(): Promise<DogrulamaSonucu> {
  const cevap = await kimlikSor(METINLER)
  if (cevap.tamam || cevap.kod !== 'app_cancel' || durum.pencere.terk) return cevap
  // An earlier prompt still stands in the way.
  await pencereyiBirak()
  await new Promise((gecti) => setTimeout(gecti, TEKRAR_ARASI_MS))
  return kimlikSor(METINLER)
}
