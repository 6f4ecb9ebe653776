import { memo } from 'react'
import { View } from 'react-native'
import { font, hitTarget, radius } from '@/design'
import type { Gelen } from '@/domain'
import * as titresim from '@/platform/titresim'
import { Pressable } from '../dugme/Pressable'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { useYaziYeri } from '../yazi/useYaziYeri'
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

const YAZI_BOYU = font.size.footnote + 2

/** How far a name shrinks before each gets a line of its own. */
const EN_AZ_OLCEK = 0.7
const HARF_ENI = 0.55
const KENARLAR = 10

const enAzEn = (ad: string) => ad.length * YAZI_BOYU * HARF_ENI * EN_AZ_OLCEK + KENARLAR

/** How much of the line a name gets. */
type Pay = (ad: string) => number
const ESIT: Pay = () => 1
const BOYUNCA: Pay = (ad) => ad.length + 2

function SecimIci<Id extends string>({ etiket, secenekler, deger, sec, sorgu }: Props<Id>) {
  const { renk } = useTema()
  const { yer, onLayout } = useYaziYeri()
  const secildi = useGirilen(deger, sorgu ? deger : undefined)
  const sigar = (pay: Pay) => {
    const toplam = secenekler.reduce((once, { ad }) => once + pay(ad), 0)
    return secenekler.every(({ ad }) => enAzEn(ad) <= (yer * pay(ad)) / toplam)
  }
  // Among many, a long name would have to become very small in an equal share.
  const pay = secenekler.length > 3 || !sigar(ESIT) ? BOYUNCA : ESIT
  const altAlta = !sigar(pay)
  return (
    <View
      aria-label={etiket}
      onLayout={onLayout}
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
              minimumFontScale={EN_AZ_OLCEK}
              numberOfLines={altAlta ? undefined : 1}
              style={{
                fontSize: YAZI_BOYU,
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
 * A segmented choice between a few options. Where they don't fit, each has a line of its own. Where `sec` stays the
 * same, typing elsewhere on the screen leaves it as it is drawn.
 */
export const Secim = memo(SecimIci) as typeof SecimIci
