import type { ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { duyur, useBuyukYazi, useTema } from '@/ui'
import { Tutamak } from './Tutamak'
import { useSurukleme } from './useSurukleme'

type Props<Oge> = {
  ogeler: readonly Oge[]
  anahtar: (oge: Oge) => string
  satir: (oge: Oge, sira: number) => ReactNode
  /** Asks for another order, which shows once `ogeler` has it. */
  tasi: (nereden: number, nereye: number) => void
  /** Told when a drag begins and when it ends: the page must not scroll meanwhile. */
  suruklerken?: (surukleniyor: boolean) => void
  testID?: string
}

/** Rows that are put in order by their handles: dragged, or moved with a screen reader or the keyboard. */
export function SiraliListe<Oge>({ ogeler, anahtar, satir, testID, ...liste }: Props<Oge>) {
  const { renk } = useTema()
  const boy = useBuyukYazi() ? BOY.buyukYazi : BOY.normal
  const anahtarlar = ogeler.map(anahtar)
  const { kaymalar, tutulan, tut, surukle, birak } = useSurukleme({ ...liste, anahtarlar, boy })

  function adimla(nereden: number, nereye: number) {
    if (nereye < 0 || nereye >= ogeler.length) return
    liste.tasi(nereden, nereye)
    duyur(`${nereye + 1} / ${ogeler.length}`)
  }

  return (
    <View testID={testID}>
      {ogeler.map((oge, sira) => {
        const id = anahtarlar[sira] ?? ''
        const kalkik = id === tutulan
        return (
          <Animated.View
            key={id}
            style={[
              SATIR,
              { backgroundColor: renk.surface, borderColor: renk.separator, height: boy },
              sira < ogeler.length - 1 && { borderBottomWidth: StyleSheet.hairlineWidth },
              kalkik && KALKIK,
              { transform: [{ translateY: kaymalar[sira] ?? 0 }, { scale: kalkik ? 1.02 : 1 }] },
            ]}
            testID={`sira-${id}`}
          >
            <View style={{ flex: 1 }}>{satir(oge, sira)}</View>
            <Tutamak
              adet={ogeler.length}
              adimla={(yon) => adimla(sira, sira + yon)}
              birak={birak}
              sira={sira}
              surukle={surukle}
              testID={`sira-tut-${id}`}
              tut={(y) => tut(sira, y)}
            />
          </Animated.View>
        )
      })}
    </View>
  )
}

const BOY = { normal: 60, buyukYazi: 112 }

const SATIR = { alignItems: 'center', flexDirection: 'row' } as const

const KALKIK = { boxShadow: '0 4px 12px rgba(0, 0, 0, 0.25)', zIndex: 1 } as const
