/** The phone's documents folder for tests. Like a phone it works in steps, and any of them can fail. */

const dosyalar = new Map<string, Uint8Array>()
let kalan = Number.POSITIVE_INFINITY
let kapanir = false

export const disk = {
  dosyalar,
  /** When all of them were written. */
  zaman: 0,
  /** The nth step from now fails, and with `kapansin` all that follow, as when the app is killed. */
  boz(adim: number, kapansin = false) {
    kalan = adim
    kapanir = kapansin
  },
  /** Gives whether it had come to the failure. */
  onar(): boolean {
    const bozuldu = kalan <= 0
    kalan = Number.POSITIVE_INFINITY
    return bozuldu
  },
}

function adim() {
  kalan -= 1
  if (kalan === 0 || (kalan < 0 && kapanir)) throw new Error('disk')
}

export async function belgeAdlari(klasor: string): Promise<string[]> {
  adim()
  const on = `${klasor}/`
  return [...dosyalar.keys()].flatMap((yer) => (yer.startsWith(on) ? [yer.slice(on.length)] : []))
}

export async function belgeOku(klasor: string, ad: string): Promise<Uint8Array | null> {
  adim()
  return dosyalar.get(`${klasor}/${ad}`) ?? null
}

export const belgeZamani = async () => disk.zaman

export async function belgeYaz(klasor: string, ad: string, bayt: Uint8Array): Promise<void> {
  for (const boy of [0, bayt.length >> 1, bayt.length]) {
    adim()
    dosyalar.set(`${klasor}/${ad}`, bayt.slice(0, boy))
  }
}

export async function belgeSil(klasor: string, ad: string): Promise<void> {
  adim()
  dosyalar.delete(`${klasor}/${ad}`)
}

export async function belgeTasi(klasor: string, eski: string, yeni: string): Promise<void> {
  const bayt = dosyalar.get(`${klasor}/${eski}`)
  if (!bayt) throw new Error('dosya_yok')
  await belgeSil(klasor, yeni)
  adim()
  dosyalar.delete(`${klasor}/${eski}`)
  dosyalar.set(`${klasor}/${yeni}`, bayt)
}
