/**
 * What the start of the app and the lock screen tell each other: the lock's first prompt waits for
 * the launch to finish, and for an update that is about to restart the app.
 */
import { useSyncExternalStore } from 'react'
import { haberci } from '@/domain'

export interface OtaBildirimi {
  asama: 'iniyor' | 'yeniden'
  /** From 0 to 1. */
  ilerleme: number | null
  /** Lets the download go on behind the app. There once it has taken too long. */
  arkaPlanaAl?: () => void
}

interface AcilisDurumu {
  bitti: boolean
  /** The lock's automatic prompts wait for an update. */
  tutuluyor: boolean
  ota: OtaBildirimi | null
}

let durum: AcilisDurumu = { bitti: false, tutuluyor: false, ota: null }
const { haberVer, dinle } = haberci()

function degistir(yeni: Partial<AcilisDurumu>) {
  durum = { ...durum, ...yeni }
  haberVer()
}

/** The splash screen is gone and the app is on screen. */
export function acilisBitti(): void {
  if (!durum.bitti) degistir({ bitti: true })
}

export function acilisiTut(tut: boolean): void {
  if (tut !== durum.tutuluyor) degistir({ tutuluyor: tut })
}

export function otaBildir(ota: OtaBildirimi | null): void {
  const { asama, ilerleme, arkaPlanaAl } = durum.ota ?? {}
  const ayni =
    asama === ota?.asama && ilerleme === ota?.ilerleme && !arkaPlanaAl === !ota?.arkaPlanaAl
  if (!ayni) degistir({ ota })
}

export function acilisDurumu(): AcilisDurumu {
  return durum
}

/** Hears every change; gives the operation that ends it. */
export const acilisDinle = dinle

export function useAcilisDurumu(): AcilisDurumu {
  return useSyncExternalStore(acilisDinle, acilisDurumu, acilisDurumu)
}
