import { useSyncExternalStore } from 'react'
import { type Duzen, haberci, varsayilanDuzen } from '@/domain'
import { derleme, sistem, yapi } from '@/platform/uygulama'
import { tercih } from '@/session'

// One value for the whole app: the tab bar, the stacks and several screens follow it together.
let duzen = varsayilanDuzen({ platform: sistem, derleme, kanal: yapi.otaKanal })
const { haberVer, dinle } = haberci()

function degistir(yeni: Duzen) {
  duzen = yeni
  haberVer()
}

/** Read as the app starts, or the tab bar would first be drawn in the other layout. */
export async function duzeniOku(): Promise<void> {
  // Without the stored choice the app keeps the layout it started with.
  const secilen = await tercih.oku('duzen').catch(() => null)
  if (secilen === 'eski' || secilen === 'yeni') degistir(secilen)
}

/** Fails when the choice can't be kept. Then nothing changes. */
export async function duzenSec(yeni: Duzen): Promise<void> {
  if (yeni === duzen) return
  await tercih.yaz('duzen', yeni)
  degistir(yeni)
}

const oku = () => duzen

export function useDuzen(): Duzen {
  return useSyncExternalStore(dinle, oku, oku)
}
