import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { font, radius, type SimgeAdi } from '@/design'
import { Simge } from '../simge/Simge'
import { DURUM_RENKLERI, type DurumTonu } from '../tema/durumTonu'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { YAZI_SINIRI } from '../yazi/yaziSiniri'

type Props = PropsWithChildren<{ ton?: DurumTonu; simge?: SimgeAdi; testID?: string }>

export function Rozet({ children, ton = 'neutral', simge, testID }: Props) {
  const { renk } = useTema()
  const { zemin, on } = DURUM_RENKLERI[ton]
  return (
    <View
      style={{
        alignItems: 'center',
        alignSelf: 'flex-start',
        backgroundColor: renk[zemin],
        borderRadius: radius.pill,
        flexDirection: 'row',
        gap: 4,
        maxWidth: '100%',
        paddingHorizontal: simge ? 8 : 10,
        paddingVertical: 3,
      }}
      testID={simge ? undefined : testID}
    >
      {simge && <Simge ad={simge} boyut={12} renk={renk[on]} />}
      <Metin
        maxFontSizeMultiplier={YAZI_SINIRI.rozet}
        style={{ color: renk[on], flexShrink: 1, fontWeight: font.weight.semibold }}
        testID={simge ? testID : undefined}
        tur="dipnot"
      >
        {children}
      </Metin>
    </View>
  )
}
