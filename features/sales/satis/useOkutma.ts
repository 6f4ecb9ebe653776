/*
 * Turns chosen products and read codes into cart lines. Codes from the route and from `aktar` go
 * through `barkodla`, and whatever can be sold ends in `ekle`. `satilmayan` holds the note on a
 * code that failed, until typing or a product added clears it.
 */
import { useFocusEffect, useLocalSearchParams } from 'expo-router'
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { barkodTemizle, type StokUrunu, satilmayanKod } from '@/domain'
import { aktar } from '@/features/checks'
import * as titresim from '@/platform/titresim'
import { useAcikYol } from '@/shell'
import { duyur, type ListeAramaKutusu } from '@/ui'
import type { useRaflar } from '../stok/useRaflar'

type Secenekler = Pick<ReturnType<typeof useRaflar>, 'tazele' | 'yenidenBak'> & {
  urunler: readonly StokUrunu[]
  sepeteEkle: (urun: StokUrunu) => void
}

/** How products get into the cart: typed, chosen, or read by camera, hand-held reader or another screen. */
export function useOkutma({ urunler, tazele, yenidenBak, sepeteEkle }: Secenekler) {
  const kutu = useRef<ListeAramaKutusu>(null)
  const yonetir = useAcikYol()('/stok/yeni')
  /** Of the code that was read last, if nothing is sold under it. Without a text it is still being looked for. */
  const [satilmayan, setSatilmayan] = useState<Partial<ReturnType<typeof satilmayanKod>>>()

  function ekle(urun: StokUrunu) {
    sepeteEkle(urun)
    setSatilmayan(undefined)
    kutu.current?.yaz('')
    titresim.secim()
    duyur(`${urun.name} eklendi`)
    tazele()
  }

  async function barkodla(okunan: string) {
    const kod = barkodTemizle(okunan)
    const bul = (adaylar: readonly StokUrunu[]) => {
      // Products without a barcode must not match; this runs before `kod` is checked for being
      // empty.
      const bulunanlar = adaylar.filter(({ barcode }) => barcode !== null && barcode === kod)
      // An active product wins over an inactive one with the same code. The inactive one is still
      // returned, so that the note can take it into account.
      return bulunanlar.find(({ active }) => active) ?? bulunanlar[0]
    }
    const bilinen = bul(urunler)
    if (bilinen?.active) return ekle(bilinen)
    if (!kod) return
    setSatilmayan({})
    const yeniler = await yenidenBak()
    // Null means that the new look gave no list; the known products then have to do.
    const urun = bul(yeniler ?? urunler)
    if (urun?.active) return ekle(urun)
    setSatilmayan(satilmayanKod({ kod, urun, bakildi: yeniler !== null, yonetir }))
    titresim.hata()
  }

  // Sees the latest products without being a dependency, so a reloaded list doesn't add the same
  // code again.
  const parametreyle = useEffectEvent((kod: string) => void barkodla(kod))
  const { barkod } = useLocalSearchParams()
  useEffect(() => {
    if (typeof barkod === 'string') parametreyle(barkod)
  }, [barkod])
  useFocusEffect(
    useCallback(() => {
      // The lookups aren't awaited, so several codes run side by side.
      for (const kod of aktar.barkodlariAl()) parametreyle(kod)
    }, []),
  )

  function yaziliyor() {
    setSatilmayan(undefined)
    tazele()
  }
  return { kutu, satilmayan, ekle, barkodla, yaziliyor }
}
