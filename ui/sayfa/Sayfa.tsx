import { type PropsWithChildren, type ReactNode, useEffect, useRef } from 'react'
import { type HostInstance, ScrollView, type ScrollViewInstance } from 'react-native'
import { space } from '@/design'
import { EkranBaglami } from '@/session'
import { type SayfaOkumasi, useEskiUyarisi, yenidenOku } from '../veri/useEskiUyarisi'
import { cercevesi } from './gorunen'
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
  /** A bar that stays below the content and above the keyboard. */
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
  const kaydirilan = (fark: number) =>
    icerik.current?.scrollTo({ y: klavye.konum.current + fark, animated: false })
  const getir = (oge: HostInstance | null, konumu: (y: number, boy: number) => number) => {
    const tumu = icerik.current?.getInnerViewRef()
    // A page that has just become shorter moves by itself, and tells of it later.
    if (tumu) {
      oge?.measureLayout(tumu, (_x, y, _en, boy) =>
        icerik.current?.scrollTo({ y: Math.max(0, konumu(y, boy)), animated: false }),
      )
    }
  }
  const yayin = useKaydirmaYayini({
    usteGetir: (oge) => getir(oge, (y) => y - space[4]),
    async ortayaGetir(oge) {
      const [yer, pencere] = await Promise.all([cercevesi(oge), cercevesi(icerik.current)])
      if (!yer || !pencere) return
      const gorunur = yer.y >= pencere.y && yer.y + yer.boy <= pencere.y + pencere.boy
      if (!gorunur) getir(oge, (y, boy) => y - (pencere.boy - boy) / 2)
    },
    izle: (fark) => {
      if (klavye.konum.current > 0) kaydirilan(fark)
    },
    pencere: () => icerik.current,
  })
  const eskiUyarisi = useEskiUyarisi(okumalar)
  const bolumler = useRef(bolum)
  useEffect(() => {
    if (bolumler.current === bolum) return
    bolumler.current = bolum
    icerik.current?.scrollTo({ y: 0, animated: false })
  }, [bolum])

  return (
    <SayfaCercevesi
      alt={
        (eskiUyarisi || alt) && (
          <>
            {eskiUyarisi}
            {alt}
          </>
        )
      }
      klavye={klavye}
    >
      <ScrollView
        contentContainerStyle={ICERIK}
        keyboardDismissMode="interactive"
        keyboardShouldPersistTaps="handled"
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
        </KaydirmaBaglami>
      </ScrollView>
    </SayfaCercevesi>
  )
}

const ICERIK = { gap: space[4], padding: space[4], paddingBottom: space[12] }
