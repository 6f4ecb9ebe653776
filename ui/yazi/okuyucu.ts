import { type ComponentProps, createContext, useContext, useLayoutEffect, useState } from 'react'
import type { TextInput } from 'react-native'
import { okuyucuIzi } from '@/domain'
import { tusAni } from '@/platform/sayfa'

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
  useLayoutEffect(() => iz.yazildi(value), [iz, value])
  if (!yer) return {}

  return {
    maxLength: maxLength && maxLength + EN_UZUN_KOD,
    onChange(olay) {
      iz.degisti(olay.nativeEvent.text, {
        an: tusAni(olay),
        yaz: (metin) => girdi.onChangeText?.(metin),
      })
      girdi.onChange?.(olay)
    },
    onSubmitEditing(olay) {
      const kod = iz.girildi(tusAni(olay))
      if (kod) yer.okundu(kod)
      else if (girdi.onSubmitEditing) girdi.onSubmitEditing(olay)
      else yer.girildi?.()
    },
  }
}
