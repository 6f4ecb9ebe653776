import { type ComponentProps, useEffect, useEffectEvent, useRef, useState } from 'react'
import { type HostInstance, useWindowDimensions, View } from 'react-native'
import { useSayfaKaydirmasi } from '../sayfa/sayfaKaydirmasi'
import { Grup } from './Grup'
import { Hucre, type SatirCizimi } from './Hucre'

type Props<Kayit> = Omit<ComponentProps<typeof Grup>, 'children'> & {
  kayitlar: readonly Kayit[]
  anahtar: (kayit: Kayit) => string
  satir: SatirCizimi<Kayit>
}

/** Rows come and go in blocks of so many. */
const OBEK = 12

/** A group of many rows in a `Sayfa`, of which only those on and around the screen are drawn. */
export function UzunGrup<Kayit>({ kayitlar, anahtar, satir, ...grup }: Props<Kayit>) {
  const { kutu, boylar, olc, ilk, son, ust, alt } = useGorunenObekler(
    Math.ceil(kayitlar.length / OBEK),
  )
  return (
    <Grup {...grup}>
      <View onLayout={olc} ref={kutu} style={{ paddingBottom: alt, paddingTop: ust }}>
        {Array.from({ length: son - ilk }, (_, i) => ilk + i).map((obek) => (
          <View
            key={obek}
            onLayout={({ nativeEvent }) => {
              boylar.current[obek] = nativeEvent.layout.height
            }}
          >
            {kayitlar.slice(obek * OBEK, (obek + 1) * OBEK).map((kayit, i) => {
              const sira = obek * OBEK + i
              return (
                <Hucre
                  kayit={kayit}
                  key={anahtar(kayit)}
                  satir={satir}
                  sira={sira}
                  son={sira === kayitlar.length - 1}
                />
              )
            })}
          </View>
        ))}
      </View>
    </Grup>
  )
}

const TAHMINI_BOY = OBEK * 64

/** The blocks to draw, from `ilk` up to `son`, and the room that the others take up. */
function useGorunenObekler(adet: number) {
  const { dinle } = useSayfaKaydirmasi()
  const ekran = useWindowDimensions().height
  const kutu = useRef<HostInstance>(null)
  const boylar = useRef<number[]>([])
  const [gorunen, setGorunen] = useState({ ilk: 0, son: 1, ust: 0, obekBoyu: TAHMINI_BOY })

  function olc() {
    kutu.current?.measureInWindow((_x, yer) => {
      const obekBoyu = boylar.current[0] ?? TAHMINI_BOY
      const boy = (obek: number) => boylar.current[obek] ?? obekBoyu
      let [ilk, ust] = [0, 0]
      while (ilk < adet - 1 && yer + ust + boy(ilk) < -ekran / 2) ust += boy(ilk++)
      let [son, dip] = [ilk + 1, yer + ust + boy(ilk)]
      while (son < adet && dip < 1.5 * ekran) dip += boy(son++)
      setGorunen((onceki) =>
        onceki.ilk === ilk && onceki.son === son && onceki.obekBoyu === obekBoyu
          ? onceki
          : { ilk, son, ust, obekBoyu },
      )
    })
  }
  const kaydirildi = useEffectEvent(olc)
  useEffect(() => dinle(() => kaydirildi()), [dinle])

  // The list may have become shorter since.
  const ilk = Math.min(gorunen.ilk, Math.max(adet - 1, 0))
  const son = Math.min(Math.max(gorunen.son, ilk + 1), adet)
  return {
    kutu,
    boylar,
    olc,
    ilk,
    son,
    ust: ilk === gorunen.ilk ? gorunen.ust : ilk * gorunen.obekBoyu,
    alt: (adet - son) * gorunen.obekBoyu,
  }
}
