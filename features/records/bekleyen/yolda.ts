import { useSyncExternalStore } from 'react'
import { haberci } from '@/domain'

const yoldakiler = new Map<string, Promise<unknown>>()
const { haberVer, dinle } = haberci()

/** Whether a record is being sent just now: on a slow line that takes its time. */
export function useYolda(id: string | undefined): boolean {
  const yolda = () => id !== undefined && yoldakiler.has(id)
  return useSyncExternalStore(dinle, yolda, yolda)
}

/** Whoever deletes a record that is on its way learns what has become of it. */
export const yoldakiBitince = async (id: string): Promise<unknown> => yoldakiler.get(id)

export async function yoldaTut<Sonuc>(id: string, gonderim: Promise<Sonuc>): Promise<Sonuc> {
  const hepsi = Promise.allSettled([yoldakiler.get(id), gonderim])
  yoldakiler.set(id, hepsi)
  haberVer()
  try {
    return await gonderim
  } finally {
    if (yoldakiler.get(id) === hepsi) yoldakiler.delete(id)
    haberVer()
  }
}
