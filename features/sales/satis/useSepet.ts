import { useCallback, useMemo, useState } from 'react'
import {
  fisToplami,
  type OdemeYolu,
  type SatisHatasi,
  type SepetSatiri,
  type StokUrunu,
  satisFormu,
} from '@/domain'
import {
  odemeGirdileri,
  type Satis,
  satirCikar,
  satirDegistir,
  satirEkle,
  urunuEkle,
  yeniSatis,
} from './sepet'

/** The sale that is being put together, and all that changes it. */
export function useSepet(urunler: readonly StokUrunu[]) {
  const [satis, setSatis] = useState(yeniSatis)
  const [hata, setHata] = useState<SatisHatasi | null>(null)
  const sepet = useGuncelSepet(satis.sepet, urunler)
  const toplamlar = fisToplami(sepet, satis.indirim)
  const odemeler = odemeGirdileri(satis.odeme, toplamlar?.toplam)

  const yaz = (fark: Partial<Satis>) => setSatis((onceki) => ({ ...onceki, ...fark }))
  return {
    satis,
    sepet,
    toplamlar,
    odemeler,
    /** What kept the receipt from being cut. */
    hata,
    yaz,
    ekle: useCallback((urun: StokUrunu) => {
      setSatis((onceki) => urunuEkle(onceki, urun))
      setHata(null)
    }, []),
    serbestEkle: () => setSatis((onceki) => satirEkle(onceki)),
    degistir: useCallback(
      (anahtar: string, fark: Partial<SepetSatiri>) =>
        setSatis((onceki) => satirDegistir(onceki, anahtar, fark)),
      [],
    ),
    cikar: useCallback((anahtar: string) => setSatis((onceki) => satirCikar(onceki, anahtar)), []),
    hepsiniOde(odeme: OdemeYolu) {
      yaz({ odeme })
      if (hata?.kod === 'odeme') setHata(null)
    },
    bosalt() {
      setSatis(yeniSatis())
      setHata(null)
    },
    denetle() {
      const form = satisFormu(sepet, satis.indirim, odemeler)
      setHata(form.hata)
      return form.govde
    },
  }
}

export type Sepet = ReturnType<typeof useSepet>

/** Lines know how many there are now: another phone may have sold some since. */
function useGuncelSepet(sepet: readonly SepetSatiri[], urunler: readonly StokUrunu[]) {
  const stoklar = useMemo(() => new Map(urunler.map(({ id, qty }) => [id, qty])), [urunler])
  return useMemo(
    () =>
      sepet.map((satir) => {
        const stok = satir.urunId ? stoklar.get(satir.urunId) : undefined
        return stok === undefined || stok === satir.stok ? satir : { ...satir, stok }
      }),
    [sepet, stoklar],
  )
}
