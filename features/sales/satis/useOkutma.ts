import { useFocusEffect, useLocalSearchParams } from 'expo-router'
import { useCallback, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import { barkodTemizle, type StokUrunu } from '@/domain'
import { aktar } from '@/features/checks'
import { useKilitSerbest } from '@/features/keys'
import * as titresim from '@/platform/titresim'
import { duyur, type ListeAramaKutusu } from '@/ui'
import { useOkuyucuVar } from './useOkuyucuVar'

/** How products get into the cart: typed, chosen, or read by camera, hand-held reader or another screen. */
export function useOkutma(satilanlar: readonly StokUrunu[], sepeteEkle: (urun: StokUrunu) => void) {
  const kutu = useRef<ListeAramaKutusu>(null)
  const { okuyucuVar, okuyucuGoruldu } = useOkuyucuVar()
  /** The code that was read last, if no product has it. */
  const [bilinmeyen, setBilinmeyen] = useState('')

  const ekle = useCallback(
    (urun: StokUrunu) => {
      sepeteEkle(urun)
      setBilinmeyen('')
      kutu.current?.yaz('')
      titresim.secim()
      duyur(`${urun.name} eklendi`)
    },
    [sepeteEkle],
  )
  const barkodla = useCallback(
    (okunan: string, tek?: StokUrunu) => {
      const kod = barkodTemizle(okunan)
      const urun = satilanlar.find(({ barcode }) => barcode !== null && barcode === kod) ?? tek
      if (urun) return ekle(urun)
      if (!kod) return
      setBilinmeyen(kod)
      titresim.hata()
    },
    [satilanlar, ekle],
  )

  const parametreyle = useEffectEvent((kod: string) => barkodla(kod))
  const { barkod } = useLocalSearchParams()
  useEffect(() => {
    if (typeof barkod === 'string') parametreyle(barkod)
  }, [barkod])
  useFocusEffect(
    useCallback(() => {
      const okutulan = aktar.barkodAl()
      if (okutulan) parametreyle(okutulan)
    }, []),
  )

  // Readers need a field that has the focus, so the search box has it whenever the counter comes to the
  // front, from behind the app lock as well.
  const acik = useKilitSerbest()
  const okumayaHazirla = useCallback(() => {
    if (okuyucuVar && acik) kutu.current?.odaklan()
  }, [okuyucuVar, acik])
  useFocusEffect(okumayaHazirla)

  return {
    kutu,
    okumayaHazirla,
    bilinmeyen,
    ekle,
    /** With `tek`, the text was typed, and that is the only product it finds. */
    barkodla,
    yaziliyor: () => setBilinmeyen(''),
    okuyucu: useMemo(
      () => ({
        okundu(kod: string) {
          okuyucuGoruldu()
          barkodla(kod)
          kutu.current?.odaklan()
        },
        girildi: okumayaHazirla,
      }),
      [okuyucuGoruldu, barkodla, okumayaHazirla],
    ),
  }
}
