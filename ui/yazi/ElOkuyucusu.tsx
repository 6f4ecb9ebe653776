import {
  type PropsWithChildren,
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react'
import { type TextInputInstance, View } from 'react-native'
import { haberci } from '@/domain'
import { bostaykenOdaklan } from '@/platform/odak'
import { useOndeyken } from '../veri/useOndeyken'
import { OkuyucuBaglami, type OkuyucuYeri } from './okuyucu'
import { useOrtulu } from './ortu'
import { TextInput } from './yazi'

/** What the screen in front does with codes. */
let ondeki: OkuyucuYeri | undefined
const { haberVer, dinle } = haberci()

/** Takes the codes of a hand-held reader for its screen, whichever field has the focus, or none. */
export function Okuyucu({ okundu, children }: PropsWithChildren<OkuyucuYeri>) {
  const [yer] = useState(() => ({ okundu }))
  useLayoutEffect(() => {
    yer.okundu = okundu
  }, [yer, okundu])
  useOndeyken(
    useCallback(() => {
      ondeki = yer
      haberVer()
      return () => {
        if (ondeki !== yer) return
        ondeki = undefined
        haberVer()
      }
    }, [yer]),
  )
  return <OkuyucuBaglami value={yer}>{children}</OkuyucuBaglami>
}

const ONDEKI: OkuyucuYeri = { okundu: (kod) => ondeki?.okundu(kod) }

/**
 * The field that nobody sees, for codes that are read while no other field has the focus. It stands once in the app,
 * so that none is cut in two where one screen follows another.
 */
export function OkuyucuAlani() {
  const alan = useRef<TextInputInstance>(null)
  const [yazilan, setYazilan] = useState('')
  const isteniyor = useSyncExternalStore(dinle, okunurMu, okunurMu)
  const okunur = !useOrtulu() && isteniyor
  useEffect(() => {
    if (!okunur) return
    const birak = bostaykenOdaklan(() => alan.current?.focus())
    return () => {
      birak()
      setTimeout(() => okunurMu() || alan.current?.blur(), EKRAN_GECISI_MS)
    }
  }, [okunur])
  return (
    <OkuyucuBaglami value={ONDEKI}>
      <View aria-hidden style={GORUNMEZ}>
        <TextInput
          autoCapitalize="none"
          autoComplete="off"
          autoCorrect={false}
          caretHidden
          importantForAutofill="no"
          onChangeText={setYazilan}
          onSubmitEditing={() => setYazilan('')}
          ref={alan}
          showSoftInputOnFocus={false}
          spellCheck={false}
          style={BOYU}
          submitBehavior="submit"
          tabIndex={-1}
          value={yazilan}
        />
      </View>
    </OkuyucuBaglami>
  )
}

const okunurMu = () => ondeki !== undefined

/** Between two screens that take codes there may be a moment in which none does. */
const EKRAN_GECISI_MS = 500

/** Android gives no focus to what has no size. */
const BOYU = { height: 1, width: 1 }

/** VoiceOver would still come to a hidden text field, unless it stands in something hidden. */
const GORUNMEZ = { ...BOYU, opacity: 0, pointerEvents: 'none', position: 'absolute' } as const
