import {
  type ComponentProps,
  createContext,
  useContext,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import type { TextInput } from 'react-native'
import { okuyucuIzi } from '@/domain'

interface OkuyucuYeri {
  okundu: (kod: string) => void
  /** Somebody has pressed Enter in a field that makes nothing of it. */
  girildi?: () => void
}

/** Where the codes of a hand-held reader belong, whichever of the fields beneath has the focus. */
export const Okuyucu = createContext<OkuyucuYeri | null>(null)

type Girdi = ComponentProps<typeof TextInput>

/** A code has to arrive whole, also in a field that is short or nearly full. */
const EN_UZUN_KOD = 32

/** Takes the codes of a reader out of a text field that they don't belong to. */
export function useOkuyucu({ value = '', maxLength, ...girdi }: Girdi): Girdi {
  const yer = useContext(Okuyucu)
  const [iz] = useState(() => okuyucuIzi(value))
  const tus = useRef<number>(undefined)
  useLayoutEffect(() => iz.yazildi(value), [iz, value])
  if (!yer) return {}

  return {
    maxLength: maxLength && maxLength + EN_UZUN_KOD,
    // A browser tells when a key was pressed, but not when the text came of it.
    onKeyPress(olay) {
      tus.current = olay.timeStamp
      girdi.onKeyPress?.(olay)
    },
    onChange(olay) {
      iz.degisti(olay.nativeEvent.text, {
        an: tus.current ?? olay.timeStamp,
        yaz: (metin) => girdi.onChangeText?.(metin),
      })
      tus.current = undefined
      girdi.onChange?.(olay)
    },
    onSubmitEditing(olay) {
      const kod = iz.girildi(olay.timeStamp)
      tus.current = undefined
      if (kod) yer.okundu(kod)
      else if (girdi.onSubmitEditing) girdi.onSubmitEditing(olay)
      else yer.girildi?.()
    },
  }
}
