import { type ReactElement, type ReactNode, type Ref, useMemo, useRef, useState } from 'react'
import { FlatList, Platform, View } from 'react-native'
import { space } from '@/design'
import { EkranBaglami } from '@/session'
import { SayfaCercevesi } from '../sayfa/SayfaCercevesi'
import { KaydirmaBaglami, useKaydirmaYayini } from '../sayfa/sayfaKaydirmasi'
import { useCekipYenileme } from '../sayfa/useCekipYenileme'
import { type SayfaOkumasi, useEskiUyarisi, yenidenOku } from '../veri/useEskiUyarisi'
import { GrupBasligi, GrupNotu } from './Grup'
import { Hucre, type SatirCizimi } from './Hucre'
import { KartHucresi } from './KartHucresi'
import { type ListeAramaKutusu, ListeAramasi } from './ListeAramasi'
import { useUstteArama } from './useUstteArama'

type Props<Kayit> = {
  /** What the page shows comes from these, as on a `Sayfa`. */
  okumalar: readonly SayfaOkumasi[]
  /** What stands above the list. */
  children?: ReactNode
  /** What stands under it. */
  devam?: ReactNode
  /**
   * None while there is nothing to search in; what was typed stays for when there is. One with another
   * `testID` begins empty.
   */
  arama?: {
    bul: (sorgu: string) => readonly Kayit[]
    placeholder: string
    /** What screen readers say, where that isn't the placeholder. */
    etiket?: string
    testID: string
    yaziliyor?: () => void
    /** Enter, for screens that do more with a text than search. */
    girildi?: (metin: string) => void
    /** For screens that write into the box themselves. */
    kutu?: Ref<ListeAramaKutusu>
  }
  /** Stands under the search box until something is typed. */
  aramaAlti?: ReactNode
  /** Stands above whatever a search finds. */
  uyari?: ReactNode
  /** The title of so many rows, which a search may have found. */
  baslik?: (adet: number, arandi: boolean) => string
  kayitlar: readonly Kayit[]
  anahtar: (kayit: Kayit) => string
  satir: SatirCizimi<Kayit>
  /** Stands right under the rows, while there are any. */
  not?: string
  /** Stands in place of an empty list, but not while that may have rows by now. */
  bos?: ReactElement
}

/** A page with a long list, of which only the rows on and around the screen are drawn. */
export function ListeSayfasi<Kayit>({
  okumalar,
  children,
  devam,
  arama,
  aramaAlti,
  uyari,
  baslik,
  kayitlar,
  anahtar,
  satir,
  not,
  bos,
}: Props<Kayit>) {
  const ref = useRef<FlatList<Kayit>>(null)
  const { klavye, enAzBoy, liste, cevre, kutu } = useUstteArama((offset) =>
    ref.current?.scrollToOffset({ offset }),
  )
  const [yazilan, setYazilan] = useState({ testID: arama?.testID, sorgu: '' })
  if (arama && arama.testID !== yazilan.testID) setYazilan({ testID: arama.testID, sorgu: '' })
  const sorgu = arama ? yazilan.sorgu : ''
  const bulunanlar = useMemo(
    () => (arama && sorgu.trim() ? arama.bul(sorgu) : kayitlar),
    [arama, sorgu, kayitlar],
  )
  const eskiUyarisi = useEskiUyarisi(okumalar)
  const cekme = useCekipYenileme(
    () => yenidenOku(okumalar),
    okumalar.some(({ isRefetching }) => isRefetching),
  )
  const gorunenBaslik = bulunanlar.length > 0 && baslik?.(bulunanlar.length, sorgu.trim() !== '')
  // Above and under the list there may be a `UzunGrup`, which follows the page.
  const yayin = useKaydirmaYayini(
    () => ref.current?.getNativeScrollRef(),
    (offset) => ref.current?.scrollToOffset({ offset, animated: false }),
  )

  return (
    <SayfaCercevesi alt={eskiUyarisi} klavye={klavye}>
      <KaydirmaBaglami value={yayin.baglam}>
        <FlatList
          {...liste}
          CellRendererComponent={KartHucresi}
          ListEmptyComponent={eskiUyarisi ? undefined : bos}
          ListFooterComponent={
            <>
              {not && bulunanlar.length > 0 && (
                <View style={{ paddingTop: 6 }}>
                  <GrupNotu>{not}</GrupNotu>
                </View>
              )}
              {devam && <View style={DEVAM}>{devam}</View>}
            </>
          }
          ListHeaderComponent={
            <View style={{ gap: space[4], paddingBottom: gorunenBaslik ? 6 : space[4] }}>
              {/* Filters, which nobody would miss. */}
              <EkranBaglami value={null}>{children}</EkranBaglami>
              {arama && (
                <View {...cevre}>
                  <ListeAramasi
                    {...kutu}
                    ara={(sorgu) => {
                      setYazilan({ testID: arama.testID, sorgu })
                      arama.yaziliyor?.()
                    }}
                    aria-label={arama.etiket ?? arama.placeholder}
                    bulunan={bulunanlar.length}
                    ilk={sorgu}
                    girildi={arama.girildi}
                    key={arama.testID}
                    placeholder={arama.placeholder}
                    ref={arama.kutu}
                    testID={arama.testID}
                  />
                </View>
              )}
              {!sorgu.trim() && aramaAlti}
              {uyari}
              {gorunenBaslik && <GrupBasligi>{gorunenBaslik}</GrupBasligi>}
            </View>
          }
          contentContainerStyle={{
            minHeight: enAzBoy,
            padding: space[4],
            paddingBottom: space[12],
          }}
          data={bulunanlar}
          // A browser takes every scroll for a drag, also the one that brings the search box up.
          keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}
          keyboardShouldPersistTaps="handled"
          keyExtractor={anahtar}
          onContentSizeChange={yayin.boyDegisti}
          onScroll={(olay) => {
            liste.onScroll(olay)
            yayin.kaydirildi()
          }}
          ref={ref}
          refreshControl={cekme}
          renderItem={({ item, index }) => (
            <Hucre kayit={item} satir={satir} sira={index} son={index === bulunanlar.length - 1} />
          )}
          scrollEventThrottle={32}
          windowSize={EKRAN_SAYISI}
        />
      </KaydirmaBaglami>
    </SayfaCercevesi>
  )
}

/** How many screens of rows are drawn, the visible one included. */
const EKRAN_SAYISI = 5

const DEVAM = { gap: space[4], paddingTop: space[4] }
