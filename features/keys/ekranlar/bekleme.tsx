import { Kart, Metin, useDuyuru, Yukleniyor } from '@/ui'

const CIZIM_MS = 60

/** Lets the waiting card be drawn: deriving a key from the words then stops everything for a second. */
export function cizilsin(): Promise<void> {
  return new Promise((gecti) => setTimeout(gecti, CIZIM_MS))
}

export function BekleyenKart({ metin, testID }: { metin: string; testID?: string }) {
  useDuyuru(metin, true)
  return (
    <Kart testID={testID}>
      <Yukleniyor />
      <Metin style={{ textAlign: 'center' }} tur="ikincil">
        {metin}
      </Metin>
    </Kart>
  )
}
