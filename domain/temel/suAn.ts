// Phones lie on counters with clocks that are wrong. Their time is the shop server's, as far as it is known.

/** How far this device's clock is behind the server's. */
let fark = 0

/** The server's time now, or at a moment that this device has noted by its own clock. */
export const suAn = (buradaki = Date.now()) => buradaki + fark

export const suAnIso = () => new Date(suAn()).toISOString()

/** HTTP tells the time in whole seconds. */
const SANIYE = 1000

/**
 * Hears the server's time from a reply. It was written at some moment between sending the call and hearing
 * the answer, so that a clock which agrees with this stays as it is, however slow the line was.
 */
export function saatiDuy(sunucudaki: number, gonderildi: number, geldi: number): void {
  if (Number.isNaN(sunucudaki)) return
  const enAz = sunucudaki - geldi
  const enCok = sunucudaki + SANIYE - gonderildi
  fark = Math.max(enAz, Math.min(enCok, fark))
}
