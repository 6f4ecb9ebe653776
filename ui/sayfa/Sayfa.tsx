import { type PropsWithChildren, type ReactNode, useEffect, useRef, useState } from 'react'
import { ScrollView, type ScrollViewInstance } from 'react-native'
import { space } from '@/design'
import { EkranBaglami } from '@/session'
import { type SayfaOkumasi, useEskiUyarisi, yenidenOku } from '../veri/useEskiUyarisi'
import { SayfaCercevesi } from './SayfaCercevesi'
import { KaydirmaBaglami, useKaydirmaYayini } from './sayfaKaydirmasi'
import { useCekipYenileme } from './useCekipYenileme'
import { useKlavye } from './useKlavye'

type Props = PropsWithChildren<{
  /**
   * What the page shows comes from these. Pulling it down reads them again, and the page says so when
   * that hasn't worked.
   */
  okumalar?: readonly SayfaOkumasi[]
  /** Pulling the page down asks for this instead. */
  yenile?: () => void
  /** The reload that `yenile` started is running. */
  yenileniyor?: boolean
  kaydir?: (konum: number) => void
  /**
   * A bar that stays below the content and above the keyboard. One that would take more than half of the page stands at
   * the content's end.
   */
  alt?: ReactNode
  kaydirma?: boolean
  /** What is entered here only looks something up, or applies at once: nobody would miss it. */
  sorgu?: boolean
  /** The page goes back to its top when this changes. */
  bolum?: string
}>

/** The scrolling page that every screen stands on. */
export function Sayfa({
  children,
  okumalar = [],
  yenile = okumalar.length ? () => yenidenOku(okumalar) : undefined,
  yenileniyor = okumalar.some(({ isRefetching }) => isRefetching),
  kaydir,
  alt,
  kaydirma = true,
  sorgu = false,
  bolum,
}: Props) {
  const icerik = useRef<ScrollViewInstance>(null)
  const klavye = useKlavye((y) => icerik.current?.scrollTo({ y }))
  const yayin = useKaydirmaYayini(
    () => icerik.current,
    (y) => icerik.current?.scrollTo({ y, animated: false }),
  )
  const eskiUyarisi = useEskiUyarisi(okumalar)
  const [altAkista, setAltAkista] = useState(false)
  const sabit = !altAkista && alt
  const bolumler = useRef(bolum)
  useEffect(() => {
    if (bolumler.current === bolum) return
    bolumler.current = bolum
    yayin.birak()
    icerik.current?.scrollTo({ y: 0, animated: false })
  }, [bolum, yayin])

  return (
    <SayfaCercevesi
      alt={
        (eskiUyarisi || sabit) && (
          <>
            {eskiUyarisi}
            {sabit}
          </>
        )
      }
      klavye={klavye}
      sigmadi={() => setAltAkista(true)}
    >
      <ScrollView
        contentContainerStyle={ICERIK}
        keyboardDismissMode="interactive"
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={() => {
          yayin.boyDegisti()
          klavye.yazilaniGoster()
        }}
        onScroll={({ nativeEvent }) => {
          klavye.konum.current = nativeEvent.contentOffset.y
          kaydir?.(klavye.konum.current)
          yayin.kaydirildi()
        }}
        ref={icerik}
        refreshControl={useCekipYenileme(yenile, yenileniyor)}
        scrollEnabled={kaydirma}
        scrollEventThrottle={32}
      >
        <KaydirmaBaglami value={yayin.baglam}>
          {sorgu ? <EkranBaglami value={null}>{children}</EkranBaglami> : children}
          {altAkista && alt}
        </KaydirmaBaglami>
      </ScrollView>
    </SayfaCercevesi>
  )
}

const ICERIK = { gap: space[4], padding: space[4], paddingBottom: space[12] }
