/**
 * The refresh token of this run's session. It goes on while the phone's store fails, and so does a sign-out:
 * the store gets the newest state as soon as it takes it, and until then the user can be told.
 */
import { useSyncExternalStore } from 'react'
import { haberci } from '@/domain'
import { tokenDeposu } from './depolar'
import type { JetonDeposu } from './istemci'

/** What the next start would get wrong: it lacks the session, or takes up one that was left. */
export type OturumEksigi = 'giris' | 'cikis'

/** What the store has yet to take. A null token is one to delete. */
let bekleyen: { jeton: string | null } | null = null
/** What it has last told or taken. */
let bilinen: string | null = null

let eksik: OturumEksigi | null = null
const { haberVer, dinle } = haberci()

function eksikOldu(yeni: OturumEksigi | null): void {
  eksik = yeni
  haberVer()
}

const eksigiOku = () => eksik

export function useOturumEksigi(): OturumEksigi | null {
  return useSyncExternalStore(dinle, eksigiOku, eksigiOku)
}

export const oturumJetonu: JetonDeposu = {
  async oku() {
    if (bekleyen) return bekleyen.jeton
    try {
      bilinen = await tokenDeposu.oku()
    } catch (hata) {
      if (!bilinen) throw hata
    }
    return bilinen
  },
  async yaz(jeton) {
    bekleyen = { jeton }
    await jetonuSakla()
  },
}

/** Gives the store what it hasn't taken yet. */
export async function jetonuSakla(): Promise<void> {
  const bu = bekleyen
  if (!bu) return
  const saklandi = await tokenDeposu.yaz(bu.jeton).then(
    () => true,
    () => false,
  )
  if (bekleyen !== bu) return
  if (saklandi) {
    bekleyen = null
    bilinen = bu.jeton
    eksikOldu(null)
  } else if (bu.jeton || eksik === 'giris') {
    eksikOldu(bu.jeton ? 'giris' : null)
  }
}

/** Nobody but this run knows of the sign-out: neither the server, nor a note for the next start. */
export function cikisSaklanamadi(): void {
  if (bekleyen?.jeton === null) eksikOldu('cikis')
}
