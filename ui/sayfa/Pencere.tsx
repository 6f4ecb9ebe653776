import { useIsFocused } from 'expo-router'
import { type PropsWithChildren, useState } from 'react'
import { Modal } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { useAcikPencere } from '@/session'
import { AyriForm } from '../dugme/formKilidi'
import { useOrtulu } from '../yazi/ortu'
import { HataSiniri } from './HataSiniri'

type Props = PropsWithChildren<{
  acik: boolean
  kapat: () => void
  /** "sayfa" lets the screen's upper edge show, and "perde" all that its content leaves free. */
  tur?: keyof typeof TURLER
  /** Beneath its content, also while it slides away. */
  zemin?: string
}>

const TAM = {
  animationType: 'slide',
  navigationBarTranslucent: true,
  statusBarTranslucent: true,
} as const

const TURLER = {
  tam: TAM,
  sayfa: { animationType: 'slide', presentationStyle: 'pageSheet' },
  perde: { ...TAM, animationType: 'fade', transparent: true },
} as const

/**
 * A window over the screen. What it holds begins anew each time it opens. One that is open when the app lock
 * falls stays beneath it, with all that was typed; none comes up beside the lock. It goes with its screen when
 * something else comes to the front, such as what a notification opens, and is back with it: Android closes it
 * then, and wouldn't tell.
 */
export function Pencere({ acik, kapat, tur = 'tam', zemin, children }: Props) {
  const ortulu = useOrtulu()
  const onde = useIsFocused()
  const [acildi, setAcildi] = useState(false)
  const gorunur = acik && onde && (acildi || !ortulu)
  if (gorunur !== acildi) setAcildi(gorunur)
  useAcikPencere(gorunur)
  return (
    <Modal {...TURLER[tur]} onRequestClose={kapat} visible={gorunur}>
      {/* It may begin elsewhere than the screen under it, so it measures its own insets. */}
      <SafeAreaProvider style={zemin && { backgroundColor: zemin }}>
        {gorunur && (
          <HataSiniri kapat={kapat} tam>
            <AyriForm>{children}</AyriForm>
          </HataSiniri>
        )}
      </SafeAreaProvider>
    </Modal>
  )
}
