import { useCallback, useMemo, useState } from 'react'
import {
  fisToplami,
  type OdemeYolu,
  type SatisHatasi,
  type SepetSatiri,
  type StokUrunu,
  satisFormu,
} from '@/domain'
import { duyur } from '@/ui'
import {
  gonderildi,
  odemeGirdileri,
  type Satis,
  type Stoklar,
  satirCikar,
  satirDegistir,
  satirEkle,
  sonrakiSatis,
  urunuEkle,
  yeniSatis,
} from './sepet'

/** The sale that is being put together, and all that changes it. While its receipt is cut, it only grows. */
export function useSepet(urunler: readonly StokUrunu[], kesiliyor: boolean) {
  const [satis, setSatis] = useState(yeniSatis)
  const [hata, setHata] = useState<SatisHatasi | null>(null)
  const stoklar = useMemo(() => new Map(urunler.map(({ id, qty }) => [id, qty])), [urunler])
  const sepet = useGuncelSepet(satis.sepet, satis.gonderilen?.stoklar ?? stoklar)
  const toplamlar = fisToplami(sepet, satis.indirim)
  const odemeler = odemeGirdileri(satis.odeme, toplamlar?.toplam)

  const yaz = (fark: Partial<Satis>) => kesiliyor || setSatis((onceki) => ({ ...onceki, ...fark }))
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
        kesiliyor || setSatis((onceki) => satirDegistir(onceki, anahtar, fark)),
      [kesiliyor],
    ),
    cikar: useCallback((anahtar: string) => setSatis((onceki) => satirCikar(onceki, anahtar)), []),
    hepsiniOde(odeme: OdemeYolu) {
      yaz({ odeme })
      if (hata?.kod === 'odeme') setHata(null)
    },
    surdur: setSatis,
    bosalt() {
      setSatis(yeniSatis())
      setHata(null)
    },
    denetle() {
      const form = satisFormu(sepet, satis.indirim, odemeler)
      setHata(form.hata)
      // Those of a line are announced where they stand.
      if (form.hata && !form.hata.anahtar) duyur(form.hata.metin)
      return form.govde
    },
    gonderildi: () => setSatis((onceki) => gonderildi(onceki, stoklar)),
    reddedildi: () => setSatis(({ gonderilen, ...onceki }) => onceki),
    kesildi: (kalemler: Parameters<typeof sonrakiSatis>[1]) =>
      setSatis((onceki) => sonrakiSatis(onceki, kalemler, urunler)),
  }
}

export type Sepet = ReturnType<typeof useSepet>

/** Lines know how many there are now: another phone may have sold some since. */
function useGuncelSepet(sepet: readonly SepetSatiri[], stoklar: Stoklar) {
  return useMemo(
    () =>
      sepet.map((satir) => {
        const stok = satir.urunId ? stoklar.get(satir.urunId) : undefined
        return stok === undefined || stok === satir.stok ? satir : { ...satir, stok }
      }),
    [sepet, stoklar],
  )
}
