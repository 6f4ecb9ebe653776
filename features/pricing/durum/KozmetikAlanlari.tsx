import type { ReactNode } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import type { CihazFormu } from '@/domain'
import { Ikili } from './Ikili'
import { PuanSecici } from './PuanSecici'

type Kozmetik = Pick<CihazFormu, 'ekran' | 'govde' | 'ekranKirik' | 'camKirik'>

interface Props {
  cihaz: Kozmetik
  yaz: (degisen: Partial<Kozmetik>) => void
  /** Begins each test id. */
  onEk?: string
  /** What else is asked above the scores. */
  children?: ReactNode
}

/** Asks how a used phone has kept: the scores of its screen and its body, and what is broken. */
export function KozmetikAlanlari({ cihaz, yaz, onEk = '', children }: Props) {
  return (
    <>
      <View style={{ gap: space[4], padding: space[4] }}>
        {children}
        <PuanSecici
          baslik="Ekran"
          deger={cihaz.ekran}
          degistir={(ekran) => yaz({ ekran })}
          testID={`${onEk}ekran`}
        />
        <PuanSecici
          baslik="Gövde"
          deger={cihaz.govde}
          degistir={(govde) => yaz({ govde })}
          testID={`${onEk}govde`}
        />
      </View>
      {/* Who says nothing of a crack has seen none, so "Yok" is never the answer that was given. */}
      <Ikili
        baslik="Ekran kırık / çatlak"
        deger={cihaz.ekranKirik || null}
        degistir={(kirik) => yaz({ ekranKirik: kirik === true })}
        testID={`${onEk}ekran-kirik`}
      />
      <Ikili
        baslik="Arka cam kırık"
        deger={cihaz.camKirik || null}
        degistir={(kirik) => yaz({ camKirik: kirik === true })}
        son
        testID={`${onEk}cam-kirik`}
      />
    </>
  )
}
