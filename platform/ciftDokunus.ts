import { ortuluMu } from './ortu'

/** Where and when a finger came down or went up, in points of the screen and milliseconds of the phone's own clock. */
export interface Yer {
  an: number
  x: number
  y: number
}

interface Dokunus {
  basladi: Yer
  /** The finger's last known place; as long as it rests, where it came down. */
  bitti: Yer
  /** It has moved a list instead of pressing anything. */
  kaydirdi?: boolean
}

/** As long as phones wait for a double tap's second half. */
const CIFT_DOKUNUS_MS = 300

/** As long as it takes to see what has come up under the finger. */
const GORME_MS = 1000

/** How far from each other two taps of one thumb may fall. What is pressed on purpose lies further apart. */
const PARMAK_YAYILIMI = 24

/** Whether a touch follows another one in its place, and so soon. */
function ardindanMi({ basladi, bitti, kaydirdi }: Dokunus, yeni: Yer, sureMs: number): boolean {
  // The app may hear of an answer to the system's own question only after the next touch.
  const ara = Math.abs(yeni.an - bitti.an)
  // A place that nobody knows may be this one.
  const yakin = (yer: Yer) => !(Math.hypot(yeni.x - yer.x, yeni.y - yer.y) > PARMAK_YAYILIMI)
  return !kaydirdi && ara < sureMs && yakin(basladi) && yakin(bitti)
}

let sira = 0
/** The first of the last touches that followed each other quickly in one place. */
let dizininIlki = 0
/** The last touch that has pressed something. */
let basan = 0
let sonuncu: (Dokunus & { ikinci: boolean }) | undefined
/** The control that counted last, and the last touch that may have been meant for it. */
let sayilan: { tus: Tus; ad: string; dokunus: Dokunus } | undefined
/** A busy phone hears late of a touch, and as late of what it has pressed. */
let duyuldu = 0

/** The screen was touched, wherever: the first of two taps may have fallen on something that is gone by the second. */
export function dokundu(yer: Yer): void {
  duyuldu = performance.now()
  if (soru && duyuldu - soru.an > GORUNME_MS && !ortuluMu()) soru.kayboldu()
  // Where two fingers come down at once, iPhones tell twice of the same one.
  const { an, x, y } = sonuncu?.basladi ?? {}
  if (yer.an === an && yer.x === x && yer.y === y) return
  // Whoever waits for an answer goes on tapping the control, which takes no more.
  const bosuna = basan < sira && sonuncu
  if (bosuna && sayilan && ardindanMi(sayilan.dokunus, bosuna.basladi, GORME_MS)) {
    sayilan.dokunus = bosuna
  }
  sira += 1
  // It was made before anyone could see what the first has changed.
  const ikinci = sonuncu !== undefined && ardindanMi(sonuncu, yer, CIFT_DOKUNUS_MS)
  if (!ikinci) dizininIlki = sira
  sonuncu = { basladi: yer, bitti: yer, ikinci }
}

export function birakti(yer: Yer): void {
  duyuldu = performance.now()
  if (sonuncu) sonuncu.bitti = yer
}

export function kaydirdi(): void {
  if (sonuncu) sonuncu.kaydirdi = true
  // What stands there now was brought there on purpose.
  sayilan = undefined
}

/** Tells a control from another one with the same name, and keeps which touch it counted last. */
export interface Tus {
  sira?: number
}

interface Basis {
  /** What stands on the control: with another word on it, it does something else. */
  ad?: string
  /** Tapped fast on purpose. */
  hizli?: boolean
}

/**
 * Whether the touch that has just pressed something counts. A control that has taken the place of the last one does
 * so only once it can have been seen.
 *
 * Fast controls count all of a row of touches that began on them; those in it that missed them and pressed nothing
 * don't matter.
 */
export function sayilirMi(tus: Tus, { ad = '', hizli = false }: Basis = {}): boolean {
  const surer = hizli && (basan < dizininIlki || tus.sira === basan)
  const sayilir = (!sonuncu?.ikinci || surer) && (hizli || !yeniGeldi(tus, ad))
  basan = sira
  if (sayilir) say(tus, ad)
  return sayilir
}

function yeniGeldi(tus: Tus, ad: string): boolean {
  if (!sonuncu || !sayilan || (sayilan.tus === tus && sayilan.ad === ad)) return false
  return ardindanMi(sayilan.dokunus, sonuncu.basladi, GORME_MS)
}

function say(tus: Tus, ad = '') {
  tus.sira = sira
  if (sonuncu) sayilan = { tus, ad, dokunus: sonuncu }
}

const ARKADAN_GELEN_MS = 1000

/** The same for what the phone reports without its touch. Long after it, a screen reader or a key has pressed. */
export function azOnceSayilirMi(tus: Tus): boolean {
  const parmakla = performance.now() - duyuldu <= ARKADAN_GELEN_MS
  const sayilir = !parmakla || !(sonuncu?.ikinci || yeniGeldi(tus, ''))
  basan = sira
  if (sayilir && parmakla) say(tus)
  return sayilir
}

/** The least that it takes to read a question and answer it. */
const OKUMA_MS = 500

/** A question is on the screen by then. */
const GORUNME_MS = 1500

/** The one that stands before the app, as far as that knows. */
let soru: { an: number; kayboldu: () => void } | undefined

/**
 * Gives nothing where the phone has lost the question, as with a window under it, or where Android makes its activity
 * anew. A touch on the app tells: behind one that is there nobody could touch it.
 */
async function kaybolmadan(sor: () => Promise<boolean>): Promise<boolean | undefined> {
  const kayip = new Promise<undefined>((bitti) => {
    soru = { an: performance.now(), kayboldu: () => bitti(undefined) }
  })
  try {
    return await Promise.race([sor(), kayip])
  } finally {
    soru = undefined
  }
}

/**
 * Puts a question of the system's own, whose touches the app doesn't hear. Whoever answers at once has tapped twice
 * and read nothing, so they are asked again.
 */
export async function okutarakSor(sor: () => Promise<boolean>): Promise<boolean> {
  const soruldu = performance.now()
  let cevap = await kaybolmadan(sor)
  if (performance.now() - soruldu < OKUMA_MS) cevap = await kaybolmadan(sor)
  if (cevap === undefined) return false
  // The second half of a double tap on the answer falls on the app.
  dokundu({ an: performance.now(), x: Number.NaN, y: Number.NaN })
  basan = sira
  return cevap
}
