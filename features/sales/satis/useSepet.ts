import { useCallback, useMemo, useState } from 'react'
import {
  fisToplami,
  fmtTry,
  type OdemeYolu,
  type SatisHatasi,
  type SepetSatiri,
  type StokUrunu,
  satisFormu,
} from '@/domain'
import { duyur } from '@/ui'
import {
  gonderildi,
  guncelSatirlar,
  odemeGirdileri,
  type Raflar,
  type Satis,
  satirCikar,
  satirDegistir,
  satirEkle,
  sonrakiSatis,
  urunuEkle,
  yeniSatis,
} from './sepet'

const rafla = (urunler: readonly StokUrunu[]): Raflar =>
  new Map(urunler.map((urun) => [urun.id, urun]))

/** The sale that is being put together, and all that changes it. While its receipt is cut, it only grows. */
export function useSepet(urunler: readonly StokUrunu[], kesiliyor: boolean) {
  const [satis, setSatis] = useState(yeniSatis)
  const [hata, setHata] = useState<SatisHatasi | null>(null)
  const raflar = useMemo(() => rafla(urunler), [urunler])
  const sepet = useMemo(() => guncelSatirlar(satis, raflar), [satis, raflar])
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
    /** With the products as they are now, whose prices the customer may not have heard yet. */
    denetle(yeniler: readonly StokUrunu[]) {
      const guncel = guncelSatirlar(satis, rafla(yeniler))
      const degisen = fiyatDegisti(sepet, guncel)
      return degisen ? { hata: degisen, govde: null } : satisFormu(guncel, satis.indirim, odemeler)
    },
    hataGoster(bulunan: SatisHatasi | null) {
      setHata(bulunan)
      // Those of a line are announced where they stand.
      if (bulunan && !bulunan.anahtar) duyur(bulunan.metin)
    },
    /** With the products that it was checked against. */
    gonderildi: (yeniler: readonly StokUrunu[]) =>
      setSatis((onceki) => gonderildi(onceki, rafla(yeniler))),
    reddedildi: () => setSatis(({ gonderilen, ...onceki }) => onceki),
    kesildi: (kalemler: Parameters<typeof sonrakiSatis>[1]) =>
      setSatis((onceki) => sonrakiSatis(onceki, kalemler, urunler)),
  }
}

export type Sepet = ReturnType<typeof useSepet>

function fiyatDegisti(
  gorunen: readonly SepetSatiri[],
  guncel: readonly SepetSatiri[],
): SatisHatasi | null {
  const degisen = guncel.find(({ liste }, sira) => liste !== gorunen[sira]?.liste)
  if (!degisen?.liste) return null
  const { anahtar, ad, liste } = degisen
  return {
    kod: 'satir',
    metin: `${ad}: fiyatı ${fmtTry(liste)} oldu. Yeni toplama bakıp fişi kesin.`,
    anahtar,
  }
}
