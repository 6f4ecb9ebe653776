import { type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react'
import { FlatList, Platform, View } from 'react-native'
import { radius, space } from '@/design'
import { AramaKutusu } from './AramaKutusu'
import { GrupBasligi } from './Grup'
import { useTema } from './Tema'
import { useCekipYenileme } from './useCekipYenileme'
import { useKlavye } from './useKlavye'

type Props<Kayit> = {
  /** What stands above the list. */
  children?: ReactNode
  /** None while there is nothing to search in. */
  arama?: { deger: string; degisti: (metin: string) => void; placeholder: string; testID: string }
  /** The title of the rows. */
  baslik?: string
  kayitlar: readonly Kayit[]
  anahtar: (kayit: Kayit) => string
  /** Draws one `Satir`; the last one gets no line under it. */
  satir: (kayit: Kayit, sira: number, son: boolean) => ReactElement
  /** Stands in place of an empty list. */
  bos: ReactElement
  /** Pulling the page down asks for this. */
  yenile?: () => void
  /** The reload that `yenile` started is running. */
  yenileniyor?: boolean
}

/** A page that ends in a long list, of which only the visible rows are drawn. */
export function ListeSayfasi<Kayit>({
  children,
  arama,
  baslik,
  kayitlar,
  anahtar,
  satir,
  bos,
  yenile,
  yenileniyor = false,
}: Props<Kayit>) {
  const { renk } = useTema()
  const liste = useRef<FlatList<Kayit>>(null)
  const [boy, setBoy] = useState(0)
  const [aramaYeri, setAramaYeri] = useState(0)
  const [odakta, setOdakta] = useState(false)
  const cekme = useCekipYenileme(yenile, yenileniyor)
  // While it is typed into, the search box stands on top, with the rows that it finds right under it.
  const { sayfa, konum, bosluk } = useKlavye((offset) =>
    liste.current?.scrollToOffset({ offset: odakta ? aramaYeri : offset }),
  )
  useEffect(() => {
    if (odakta) liste.current?.scrollToOffset({ offset: aramaYeri })
  }, [odakta, aramaYeri])

  const araniyor = odakta || Boolean(arama?.deger)
  const gorunenBaslik = kayitlar.length > 0 && baslik
  return (
    <View ref={sayfa} style={{ backgroundColor: renk.bg, flex: 1, paddingBottom: bosluk }}>
      <FlatList
        ListEmptyComponent={bos}
        ListHeaderComponent={
          <View style={{ gap: space[4], paddingBottom: gorunenBaslik ? 6 : space[4] }}>
            {children}
            {arama && (
              <View onLayout={({ nativeEvent }) => setAramaYeri(nativeEvent.layout.y)}>
                <AramaKutusu
                  {...arama}
                  onBlur={() => setOdakta(false)}
                  onFocus={() => setOdakta(true)}
                />
              </View>
            )}
            {gorunenBaslik && <GrupBasligi>{gorunenBaslik}</GrupBasligi>}
          </View>
        }
        contentContainerStyle={{
          padding: space[4],
          paddingBottom: space[12],
          // Fewer matches must not pull the search box down again, under the keyboard.
          minHeight: araniyor ? aramaYeri + boy : undefined,
        }}
        data={kayitlar}
        // A browser takes every scroll for a drag, also the one that brings the search box up.
        keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}
        keyboardShouldPersistTaps="handled"
        keyExtractor={anahtar}
        onLayout={({ nativeEvent }) => setBoy(nativeEvent.layout.height)}
        onScroll={({ nativeEvent }) => {
          konum.current = nativeEvent.contentOffset.y
        }}
        ref={liste}
        refreshControl={cekme}
        renderItem={({ item, index }) => {
          const son = index === kayitlar.length - 1
          return (
            <View
              style={{
                backgroundColor: renk.surface,
                borderCurve: 'continuous',
                borderTopLeftRadius: index ? 0 : radius.card,
                borderTopRightRadius: index ? 0 : radius.card,
                borderBottomLeftRadius: son ? radius.card : 0,
                borderBottomRightRadius: son ? radius.card : 0,
                overflow: 'hidden',
              }}
            >
              {satir(item, index, son)}
            </View>
          )
        }}
        scrollEventThrottle={32}
      />
    </View>
  )
}
