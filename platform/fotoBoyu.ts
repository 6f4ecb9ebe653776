/** How a photo is sent: at most so many pixels long and wide, compressed by a factor from 0 to 1. */
export interface FotoBoyu {
  enUzun: number
  kalite: number
}

/** Shows a scratch of a tenth of a millimetre, and the smallest print of an ID card that fills half the picture. */
export const YAKIN_FOTO: FotoBoyu = { enUzun: 1600, kalite: 0.5 }

/** The same for a whole page of paper. */
export const SAYFA_FOTOSU: FotoBoyu = { enUzun: 2400, kalite: 0.7 }
