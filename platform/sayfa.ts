/** What a browser's page needs and a phone does by itself. */

/** A screen has come to the front. */
export function ekranaGecildi(_ad: string): void {}

/** Keeps the keyboard and screen readers out of what lies beneath something else. */
export function altindakiniKapat(_oge: unknown, _kapali: boolean): void {}

/** When the key was pressed of which this event came. */
export const tusAni = ({ timeStamp }: { timeStamp: number }) => timeStamp

interface Tutamak {
  /** Counted from 0. */
  sira: number
  adet: number
  adimla: (yon: -1 | 1) => void
}

/** Lets the keyboard do what screen readers do with the handle of a row. */
export const tutamakTuslari = (_: Tutamak) => ({})
