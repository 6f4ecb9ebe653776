import {
  type ComponentProps,
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import type { TextInput } from 'react-native'
import { gorunenMetin, kirp, okuyucuIzi } from '@/domain'
import { tusAni } from '@/platform/sayfa'

export interface OkuyucuYeri {
  okundu: (kod: string) => void
}

/** Where the codes belong that a hand-held reader types into the fields beneath. */
export const OkuyucuBaglami = createContext<OkuyucuYeri | null>(null)

type Girdi = ComponentProps<typeof TextInput>

/** A code has to arrive whole, also in a field that is short or nearly full. */
const EN_UZUN_KOD = 32

/** Who has paused for so long isn't a reader. */
const DURAK_MS = 500

/** Takes the codes of a reader out of a text field that they don't belong to. */
export function useOkuyucu({ value = '', maxLength, ...girdi }: Girdi): Girdi {
  const yer = useContext(OkuyucuBaglami)
  const [iz] = useState(() => okuyucuIzi(value))
  useLayoutEffect(() => iz.yazildi(value), [iz, value])
  const uzadi = useFazlasiniAl({ value, maxLength, ...girdi })
  if (!yer) return {}

  return {
    maxLength: maxLength && maxLength + EN_UZUN_KOD,
    onChange(olay) {
      const yazilan = gorunenMetin(olay.nativeEvent.text)
      uzadi.current = yazilan.length > value.length
      iz.degisti(yazilan, {
        an: tusAni(olay),
        yaz: (metin) => girdi.onChangeText?.(metin),
      })
      girdi.onChange?.(olay)
    },
    onSubmitEditing(olay) {
      const kod = iz.girildi(tusAni(olay))
      if (kod) yer.okundu(kod)
      else girdi.onSubmitEditing?.(olay)
    },
  }
}

/**
 * Cuts what a person has typed beyond the field's own limit, which is raised to leave room for a reader's code. The
 * caller notes in what it gets back whether the text has become longer.
 */
function useFazlasiniAl({ value = '', maxLength = value.length, onChangeText }: Girdi) {
  const uzadi = useRef(false)
  const kisalt = useEffectEvent(() => onChangeText?.(kirp(value, maxLength)))
  const fazla = value.length > maxLength
  // biome-ignore lint/correctness/useExhaustiveDependencies: each further key begins the pause anew.
  useEffect(() => {
    if (!fazla || !uzadi.current) return
    const sure = setTimeout(() => kisalt(), DURAK_MS)
    return () => clearTimeout(sure)
  }, [fazla, value])
  return uzadi
}
