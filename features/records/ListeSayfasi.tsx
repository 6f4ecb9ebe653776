import { type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react'
import { FlatList, type LayoutChangeEvent, RefreshControl, View } from 'react-native'
import { radius, space } from '@/design'
import { buyukHarf } from '@/domain'
import { AramaKutusu, Metin, useTema } from '@/ui'

interface Props<Kayit> {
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
  /** Pulling the page down waits for this. */
  yenile: () => Promise<unknown>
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
}: Props<Kayit>) {
  const { renk } = useTema()
  const liste = useRef<FlatList<Kayit>>(null)
  const [cekildi, setCekildi] = useState(false)
  const [boy, setBoy] = useState(0)
  const [aramaYeri, setAramaYeri] = useState(0)
  const [odakta, setOdakta] = useState(false)

  const araniyor = odakta || Boolean(arama?.deger)
  const gorunenBaslik = kayitlar.length > 0 && baslik

  // Brings the search box above the keyboard, with the rows that it finds right under it.
  useEffect(() => {
    if (odakta) liste.current?.scrollToOffset({ offset: aramaYeri })
  }, [odakta, aramaYeri])

  async function cek() {
    setCekildi(true)
    await yenile()
    setCekildi(false)
  }

  return (
    <FlatList
      ListEmptyComponent={bos}
      ListHeaderComponent={
        <View style={{ gap: space[4], paddingBottom: gorunenBaslik ? 6 : space[4] }}>
          {children}
          {arama && (
            <View
              onLayout={({ nativeEvent }: LayoutChangeEvent) => setAramaYeri(nativeEvent.layout.y)}
            >
              <AramaKutusu
                {...arama}
                onBlur={() => setOdakta(false)}
                onFocus={() => setOdakta(true)}
              />
            </View>
          )}
          {gorunenBaslik && (
            <Metin role="heading" style={{ paddingHorizontal: space[4] }} tur="dipnot">
              {buyukHarf(gorunenBaslik)}
            </Metin>
          )}
        </View>
      }
      contentContainerStyle={{
        padding: space[4],
        paddingBottom: space[12],
        // Fewer matches must not pull the search box down again, under the keyboard.
        minHeight: araniyor ? aramaYeri + boy : undefined,
      }}
      data={kayitlar}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      keyExtractor={anahtar}
      onLayout={({ nativeEvent }) => setBoy(nativeEvent.layout.height)}
      ref={liste}
      refreshControl={
        <RefreshControl
          colors={[renk.accent]}
          onRefresh={cek}
          progressBackgroundColor={renk.surface}
          refreshing={cekildi}
          tintColor={renk.textSecondary}
        />
      }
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
      style={{ backgroundColor: renk.bg, flex: 1 }}
    />
  )
}
