import { useState } from 'react'
import { IMEI_ERROR_TEXT, validateImei } from '@/domain'
import { KodOkuyucu, Tarayici } from '@/features/checks'
import { Alan, Dugme, Kart, Metin, Sayfa, Uyari } from '@/ui'
import { OKUNANLAR, type Okunan } from './kisayollar'
import { OkutIsleri } from './OkutIsleri'
import { useOkutma } from './useOkutma'

/** One page for every code at the counter: each opens its own job. */
export function Okut() {
  const okutma = useOkutma()
  const { kamera, okunur, isle, uyari } = okutma
  const turler = (Object.keys(OKUNANLAR) as Okunan[]).filter(okunur)
  return (
    <Sayfa sorgu>
      {turler.length > 0 && (
        <Kart testID="okut-kart">
          <Dugme
            baslik="Kamerayla okut"
            mesgul={okutma.araniyor}
            onPress={kamera.ac}
            simge="barcode.viewfinder"
            testID="okut-kamera"
          />
          <Metin testID="okut-okunanlar" tur="dipnot">
            {`Tek kamera hepsini okur: ${turler.map((tur) => OKUNANLAR[tur].ad).join(', ')}. Okunan kod kendi işini açar.`}
          </Metin>
          {okunur('imei') && (
            <ImeiYaz ac={(imei) => okutma.ac({ pathname: '/okut/cihaz', params: { imei } })} />
          )}
          <KodOkuyucu
            ipucu="USB ya da Bluetooth okuyucuyla okuttuğunuz kod kendi işini açar."
            // A new field on each return to the screen: it begins with the focus, ready for the reader.
            key={kamera.donus}
            oku={okutma.okuyucu}
            testID="okut-okuyucu"
          />
        </Kart>
      )}
      {uyari && (
        <Uyari cevap simge="exclamationmark.triangle" testID="okut-uyari" ton="warning">
          {uyari}
        </Uyari>
      )}
      <OkutIsleri ac={okutma.ac} ayril={kamera.ayril} />
      <Tarayici
        acik={kamera.acik}
        bulundu={(sonuc) => isle({ tur: 'imei', sonuc }) || kamera.kapat()}
        diger={{
          fatura: okunur('fatura') ? (fatura) => isle({ tur: 'fatura', fatura }) : undefined,
          servis: okunur('servis') ? (kod) => isle({ tur: 'servis', kod }) : undefined,
          urun: okunur('urun') ? (kod) => isle({ tur: 'urun', kod }) : undefined,
        }}
        kapat={kamera.kapat}
      />
    </Sayfa>
  )
}

function ImeiYaz({ ac }: { ac: (imei: string) => void }) {
  const [yazilan, setYazilan] = useState('')
  const [hata, setHata] = useState<string>()

  function bak() {
    const okunan = validateImei(yazilan)
    setHata(okunan.ok ? undefined : IMEI_ERROR_TEXT[okunan.error])
    if (okunan.ok) ac(okunan.imei)
  }
  return (
    <>
      <Alan
        autoComplete="off"
        etiket="ya da IMEI yazın"
        hata={hata}
        keyboardType="number-pad"
        onChangeText={(yeni) => {
          setYazilan(yeni)
          setHata(undefined)
        }}
        onSubmitEditing={bak}
        returnKeyType="search"
        testID="okut-imei"
        value={yazilan}
      />
      <Dugme
        baslik="Bak"
        devreDisi={!yazilan.trim()}
        onPress={bak}
        testID="okut-bak"
        tur="ikincil"
      />
    </>
  )
}
