import { memo } from 'react'
import { View } from 'react-native'
import { font, hitTarget, radius } from '@/design'
import type { Gelen } from '@/domain'
import * as titresim from '@/platform/titresim'
import { Pressable } from '../dugme/Pressable'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { useBuyukYazi } from '../yazi/yazi'
import { girdiKutusu } from './girdiKutusu'
import { useGirilen } from './useGirilen'

type Secenek<Id extends string> = { id: Id; ad: string; testID?: string }

type Props<Id extends string> = {
  /** What is being chosen, for screen readers. */
  etiket: string
  secenekler: ReadonlyArray<Secenek<Id>>
  /** Nothing is chosen where a newer server has said something else. */
  deger: Gelen<Id>
  sec: (id: Id) => void
  /** Chooses what is shown, not what is saved. */
  sorgu?: boolean
}

/** So many letters stand side by side in any size. */
const HEP_SIGAN_HARF = 12

function SecimIci<Id extends string>({ etiket, secenekler, deger, sec, sorgu }: Props<Id>) {
  const { renk } = useTema()
  const enUzun = Math.max(...secenekler.map(({ ad }) => ad.length))
  const altAlta = useBuyukYazi() && enUzun * secenekler.length > HEP_SIGAN_HARF
  const secildi = useGirilen(deger, sorgu ? deger : undefined)
  // Among many, a long name would have to become very small in an equal share.
  const pay = (ad: string) => (secenekler.length > 3 ? ad.length + 2 : 1)
  return (
    <View
      aria-label={etiket}
      role="tablist"
      style={{
        ...girdiKutusu(renk),
        flexDirection: altAlta ? 'column' : 'row',
        gap: 2,
        padding: 3,
      }}
    >
      {secenekler.map(({ id, ad, testID }) => {
        const secili = id === deger
        return (
          <Pressable
            aria-selected={secili}
            key={id}
            onPress={() => {
              if (!secili) titresim.secim()
              secildi()
              sec(id)
            }}
            role="tab"
            style={{
              flex: altAlta ? undefined : pay(ad),
              alignItems: 'center',
              backgroundColor: secili ? renk.surface : undefined,
              borderRadius: radius.control - 3,
              justifyContent: 'center',
              minHeight: hitTarget,
              padding: 4,
            }}
            testID={testID}
          >
            <Metin
              adjustsFontSizeToFit={!altAlta}
              minimumFontScale={0.7}
              numberOfLines={altAlta ? undefined : 1}
              style={{
                fontSize: font.size.footnote + 2,
                fontWeight: secili ? font.weight.semibold : font.weight.medium,
                textAlign: 'center',
              }}
            >
              {ad}
            </Metin>
          </Pressable>
        )
      })}
    </View>
  )
}

/**
 * A segmented choice between a few options. In large text long ones have a line of their own. Where `sec` stays the
 * same, typing elsewhere on the screen leaves it as it is drawn.
 */
export const Secim = memo(SecimIci) as typeof SecimIci
