import { type PropsWithChildren, type ReactNode, useLayoutEffect } from 'react'
import { View } from 'react-native'
import { radius, type SimgeAdi, space } from '@/design'
import { DugmeKonusu } from '../dugme/Dugme'
import { useSayfaKaydirmasi } from '../sayfa/sayfaKaydirmasi'
import { Simge } from '../simge/Simge'
import { DURUM_RENKLERI, type DurumTonu, uyariZemini } from '../tema/durumTonu'
import { Giris } from '../tema/Giris'
import { useTema } from '../tema/Tema'
import { useSonucDuyurusu } from '../tema/useDuyuru'
import { Icerik } from '../yazi/Icerik'
import { Metin } from '../yazi/Metin'
import { yazisi } from '../yazi/yazisi'

type Props = PropsWithChildren<{
  ton?: DurumTonu
  simge?: SimgeAdi
  baslik?: string
  /** What to do now, as a rule a `Dugme`. */
  eylem?: ReactNode
  /** It answers what was done before its screen opened. */
  cevap?: boolean
  testID?: string
}>

/**
 * A notice card. One that comes up because of what its user has done is read aloud, and so are a success and an
 * answer that are there from the first.
 */
export function Uyari({
  ton = 'accent',
  simge = 'info.circle',
  baslik,
  eylem,
  cevap = false,
  children,
  testID,
}: Props) {
  const { renk, koyu } = useTema()
  const metin = [baslik?.replace(/[^.?!]$/, '$&.'), yazisi(children)].filter(Boolean).join(' ')
  const sonuc = cevap || ton === 'success'
  useSonucDuyurusu(metin, sonuc)
  const { cevapGeldi } = useSayfaKaydirmasi()
  useLayoutEffect(() => {
    if (sonuc) cevapGeldi()
  }, [sonuc, cevapGeldi])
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
