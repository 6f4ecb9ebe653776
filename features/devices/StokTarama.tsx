import { useState } from 'react'
import type { CihazImeileri, ImeiReading, StokKaydi } from '@/domain'
import { OkuyucuKutusu, Tarayici } from '@/features/checks'
import { Dugme, Kart, Metin, useDuyuru } from '@/ui'
import { okunaniSec, type StokSecimi, type StokTaramasi, stokDisiUyarisi } from './okunanCihaz'

type Props = {
  stok: readonly StokKaydi[]
  secim: StokSecimi
  tarama: StokTaramasi
  /** A scanned phone that the user has yet to decide on. */
  stokDisi: CihazImeileri | undefined
  setStokDisi: (okunan: CihazImeileri | undefined) => void
}

/** Chooses phones in stock with the camera or a handheld reader. */
export function StokTarama({ stok, secim, tarama, stokDisi, setStokDisi }: Props) {
  const [kamera, setKamera] = useState(tarama.hemen ?? false)
  const [mesaj, setMesaj] = useState<string>()

  const uyari = stokDisi && !tarama.surekli && stokDisiUyarisi(stokDisi, stok)
  useDuyuru(uyari ? uyari.baslik : null)

  function oku(okunan: ImeiReading) {
    const karar = okunaniSec(okunan, stok, secim, tarama)
    setStokDisi(karar.stokDisi)
    return karar
  }

  function kameraAc(acik: boolean) {
    setMesaj(undefined)
    setKamera(acik)
  }

  return (
    <>
      <Tarayici
        acik={kamera}
        bulundu={(okunan) => {
          const karar = oku(okunan)
          if (tarama.surekli) setMesaj(karar.mesaj)
          else kameraAc(false)
        }}
        kapat={() => kameraAc(false)}
        mesaj={mesaj}
        surekli={tarama.surekli}
      />
      <Dugme
        baslik={tarama.surekli ? 'IMEI tara (art arda)' : 'IMEI tara'}
        onPress={() => kameraAc(true)}
        simge="barcode.viewfinder"
        testID="stok-tara"
        tur="ikincil"
      />
      <OkuyucuKutusu okundu={oku} testID="stok-okuyucu" />
      {uyari && (
        <Kart testID="stok-okunan-yok">
          <Metin role="heading" tur="baslik">
            {uyari.baslik}
          </Metin>
          <Metin tur="ikincil">{uyari.metin}</Metin>
          <Dugme
            baslik="Stokta olmayan cihaz olarak sat"
            onPress={() => {
              setStokDisi(undefined)
              tarama.bulunamadi(stokDisi)
            }}
            testID="stok-okunan-yeni"
          />
        </Kart>
      )}
    </>
  )
}
