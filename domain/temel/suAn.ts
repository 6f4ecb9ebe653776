// Phones lie on counters with clocks that are wrong. Their time is the shop server's, as far as it is known.

/** How far this device's clock is behind the server's. */
let fark = 0

/** When the server was last heard, by this device's clock. */
let sonDuyus = Number.NaN

let duyuldu = () => {}
/** Settles once the server has told the time in this run of the app. */
export const saatDuyulunca = new Promise<void>((tamam) => {
  duyuldu = tamam
})

/**
 * Whether the time is certain enough to delete by. Until the server is heard a phone may take any time for now, and
 * also once its clock was put right or wrong.
 */
export const saatBilinir = () => Math.abs(Date.now() - sonDuyus) < SAAT

/** The server's time now, or at a moment that this device has noted by its own clock. */
export const suAn = (buradaki = Date.now()) => buradaki + fark

export const suAnIso = () => new Date(suAn()).toISOString()

/** HTTP tells the time in whole seconds. */
const SANIYE = 1000
const SAAT = 3600 * SANIYE

/**
 * Hears the server's time from a reply. It was written at some moment between sending the call and hearing
 * the answer, so that a clock which agrees with this stays as it is, however slow the line was.
 */
export function saatiDuy(sunucudaki: number, gonderildi: number, geldi: number): void {
  if (Number.isNaN(sunucudaki)) return
  const enAz = sunucudaki - geldi
  const enCok = sunucudaki + SANIYE - gonderildi
  fark = Math.max(enAz, Math.min(enCok, fark))
  sonDuyus = geldi
  duyuldu()
}
