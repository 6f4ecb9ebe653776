import { Children, type PropsWithChildren, type ReactNode, useEffect } from 'react'
import { View } from 'react-native'
import { radius, type SimgeAdi, space } from '@/design'
import { DugmeKonusu } from '../dugme/Dugme'
import { Simge } from '../simge/Simge'
import { DURUM_RENKLERI, type DurumTonu, uyariZemini } from '../tema/durumTonu'
import { duyur } from '../tema/duyur'
import { Giris } from '../tema/Giris'
import { useTema } from '../tema/Tema'
import { Icerik } from '../yazi/Icerik'
import { Metin } from '../yazi/Metin'

type Props = PropsWithChildren<{
  ton?: DurumTonu
  simge?: SimgeAdi
  baslik?: string
  /** What to do now, as a rule a `Dugme`. */
  eylem?: ReactNode
  testID?: string
}>

/** A notice card. A success is read aloud as soon as it shows. */
export function Uyari({
  ton = 'accent',
  simge = 'info.circle',
  baslik,
  eylem,
  children,
  testID,
}: Props) {
  const { renk, koyu } = useTema()
  const metin = [baslik, ...Children.toArray(children)]
    .filter((parca) => typeof parca === 'string')
    .join(' ')
  useEffect(() => {
    if (ton === 'success') duyur(metin)
  }, [ton, metin])
  return (
    <Giris
      style={{
        backgroundColor: uyariZemini(ton, renk, koyu),
        borderCurve: 'continuous',
        borderRadius: radius.card,
        flexDirection: 'row',
        gap: space[3],
        paddingHorizontal: 14,
        paddingVertical: space[3],
      }}
      testID={testID}
    >
      <Simge ad={simge} boyut={20} renk={renk[DURUM_RENKLERI[ton].on]} />
      <View style={{ flex: 1, gap: space[3], justifyContent: 'center' }}>
        <View style={{ gap: space[1] }}>
          {baslik && <Metin tur="baslik">{baslik}</Metin>}
          <Icerik>{children}</Icerik>
        </View>
        {eylem && (
          <View style={{ gap: space[2] }}>
            <DugmeKonusu value={baslik}>{eylem}</DugmeKonusu>
          </View>
        )}
      </View>
    </Giris>
  )
}
