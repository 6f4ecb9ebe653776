/** The app lock of this run: brings the phone's events to the state machine and does what it says. */
import {
  type DogrulamaSonucu,
  guvenlikSeviyesi,
  kimlikSor,
  kimlikSormayiBirak,
} from '@/platform/kimlik'
import { bekleyenleriBirak, disariDinle, ortuyuBildir } from '@/platform/ortu'
import { cikisDinle, durumDinle } from '@/platform/uygulamaDurumu'
import { gizli, tercih as tercihDeposu } from '@/session'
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

const METINLER = {
  mesaj: 'varnocu kilidini açın',
  vazgec: 'Vazgeç',
  parola: 'Parolayı kullan',
}

let durum = BASLANGIC
let saat: ReturnType<typeof setTimeout> | undefined
const dinleyiciler = new Set<() => void>()

export function kilitDurumu(): KilitDurumu {
  return durum
}

/** Hears every change; gives the operation that ends it. */
export function kilidiDinle(dinleyici: () => void): () => void {
  dinleyiciler.add(dinleyici)
  return () => void dinleyiciler.delete(dinleyici)
}

export function bildir(olay: KilitOlayi): void {
  const eski = durum
  durum = kilitAdimi(eski, olay, Date.now())

  if (pencereBirakilsin(durum) && !pencereBirakilsin(eski)) pencereyiBirak()
  if (durum.soru?.asama === 'acik' && eski.soru?.asama !== 'acik') {
    dogrula().then((sonuc) => bildir({ tur: 'cevap', sonuc }))
  }
  if (olay.tur === 'oturum' && olay.oturum !== 'acik') bekleyenleriBirak()
  ortuyuBildir({ ortulu: ortulu(durum), onde: durum.onde })
  clearTimeout(saat)
  const sonraki = sonrakiSaat(durum)
  if (sonraki !== null) saat = setTimeout(() => bildir({ tur: 'saat' }), sonraki - Date.now())
  for (const dinleyici of dinleyiciler) dinleyici()
}

/** Follows the phone until the given operation ends it. */
export function kilidiBaslat(): () => void {
  const acilisDegisti = () => {
    const { bitti, tutuluyor } = acilisDurumu()
    bildir({ tur: 'acilis', bitti, tutuluyor })
  }
  acilisDegisti()
  const birakilacaklar = [
    acilisDinle(acilisDegisti),
    durumDinle((uygulama) => {
      if (uygulama === 'background') bildir({ tur: 'arkaya' })
      if (uygulama !== 'active') return
      bildir({ tur: 'one' })
      const { hazir, tercih, zorunlu } = durum
      if (hazir && (tercih === undefined || zorunlu === undefined)) ayarlariOku()
    }),
    cikisDinle((neden) => bildir({ tur: 'cikti', neden })),
    disariDinle(() => bildir({ tur: 'disari' })),
    gizli.dinle(() => void zorunluMu().catch(() => {})),
  ]
  return () => {
    for (const birak of birakilacaklar) birak()
    bekleyenleriBirak()
    ortuyuBildir({ ortulu: false, onde: true })
  }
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

const cihazAnahtariVar = async () => kilitZorunlu(await gizli.adlar())

async function zorunluMu(): Promise<boolean> {
  const zorunlu = await cihazAnahtariVar()
  bildir({ tur: 'zorunlu', zorunlu })
  return zorunlu
}

function tercihYaz(tercih: number | null): void {
  bildir({ tur: 'tercih', tercih })
  // A choice that can't be stored still holds for this run.
  tercihDeposu.yaz('kilit', tercih === null ? KAPALI : String(tercih)).catch(() => {})
}

/** Sets the delay, or switches the lock off with null. False when it has to stay on. */
export async function sureSec(ms: number | null): Promise<boolean> {
  if (ms === null && (await zorunluMu().catch(() => true))) return false
  tercihYaz(ms)
  return true
}

/** Switches the lock on, once the user has shown that they can open it. */
export async function kilidiAc(): Promise<KilitSonucu> {
  const sonuc = await dogrula()
  if (sonuc.tamam) tercihYaz(durum.tercih ?? VARSAYILAN_SURE_MS)
  return sonuc
}

async function pencereyiBirak(): Promise<void> {
  await kimlikSormayiBirak().catch(() => {})
}

/** Lets the phone check its user: fingerprint, face or the device passcode. */
async function dogrula(): Promise<KilitSonucu> {
  try {
    if ((await guvenlikSeviyesi()) <= 0) return { tamam: false, hazirlik: 'parolaYok', hata: null }
    const acildi = Date.now()
    bildir({ tur: 'pencereAcildi' })
    const cevap = await pencereAc()
    if (cevap.tamam) return cevap
    const { kod } = cevap
    if (durum.pencere.terk) return { tamam: false, hazirlik: 'hazir', hata: null, kod: 'terk' }
    const ms = Date.now() - acildi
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
