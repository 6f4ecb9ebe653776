import {
  type ComponentProps,
  type PropsWithChildren,
  type ReactNode,
  useDeferredValue,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { type HostInstance, Keyboard, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { altindakiniKapat } from '@/platform/sayfa'
import { AramaKutusu, Metin, useTema } from '@/ui'
import { AramaSonuclari } from './AramaSonuclari'
import { OrtuluBaglami } from './yer/useReklamGorulme'

type Props = PropsWithChildren<
  Omit<ComponentProps<typeof AramaSonuclari>, 'metin'> & {
    /** Stands under the search box. */
    ust: ReactNode
  }
>

/** The finder's frame. What a search finds covers the page until something is chosen or the text is gone. */
export function AramaliSayfa({ ust, children, sec, ilSec, ...arama }: Props) {
  const { renk } = useTema()
  const guvenliUst = useSafeAreaInsets().top
  const [metin, setMetin] = useState('')
  const [acik, setAcik] = useState(false)
  const aranan = useDeferredValue(metin).trim()
  const ortulu = acik && aranan !== ''
  const sayfa = useRef<HostInstance>(null)
  useLayoutEffect(() => altindakiniKapat(sayfa.current, ortulu), [ortulu])

  return (
    <View style={{ backgroundColor: renk.bg, flex: 1, paddingTop: guvenliUst }}>
      <ScrollView
        contentContainerStyle={UST}
        keyboardShouldPersistTaps="handled"
        style={{ flexGrow: 0, flexShrink: 1 }}
      >
        <Metin role="heading" style={{ fontSize: 30 }} tur="buyuk">
          Varnocu bul
        </Metin>
        <AramaKutusu
          deger={metin}
          degisti={(yeni) => {
            setMetin(yeni)
            setAcik(true)
          }}
          maxLength={EN_UZUN}
          onFocus={() => setAcik(true)}
          placeholder="Dükkân adıyla ara"
          testID="bul-ara"
        />
        {ust}
      </ScrollView>
      {/* On small phones with large letters, what stands above must leave room for the places. */}
      <View style={{ flexBasis: 0, flexGrow: 1, minHeight: ortulu ? '60%' : '45%' }}>
        <View aria-hidden={ortulu} ref={sayfa} style={{ flex: 1 }}>
          <OrtuluBaglami value={ortulu}>{children}</OrtuluBaglami>
        </View>
        {ortulu && (
          <View style={[StyleSheet.absoluteFill, { backgroundColor: renk.bg }]}>
            <AramaSonuclari
              {...arama}
              ilSec={(il) => {
                Keyboard.dismiss()
                setMetin('')
                ilSec(il)
              }}
              metin={aranan}
              sec={(yer) => {
                Keyboard.dismiss()
                setAcik(false)
                sec(yer)
              }}
            />
          </View>
        )}
      </View>
    </View>
  )
}

/** The server searches for no longer names. */
const EN_UZUN = 60

const UST = { gap: space[2], padding: space[4], paddingBottom: space[3] } as const
