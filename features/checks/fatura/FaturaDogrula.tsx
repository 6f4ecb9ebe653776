import { useState } from 'react'
import { type Fatura, karekodDegerlendir, suAn } from '@/domain'
import { Dugme, Kart, Metin, Sayfa, Uyari } from '@/ui'
import { GibSorgu } from '../gib/GibSorgu'
import { aktar } from '../kontrol/aktar'
import { FaturaBilgileri } from './FaturaBilgileri'
import { KarekodKontrolleri } from './KarekodKontrolleri'
import { KarekodTarayici } from './KarekodTarayici'
import { senaryoAdi } from './senaryoAdi'

/** Whether an invoice is genuine, as far as its QR code and the tax authority tell. */
export function FaturaDogrula() {
  const [fatura, setFatura] = useState(aktar.faturaAl)
  const [kamera, setKamera] = useState(false)
  return (
    <Sayfa>
      <KarekodTarayici
        acik={kamera}
        bulundu={(okunan) => {
          setKamera(false)
          setFatura(okunan)
        }}
        kapat={() => setKamera(false)}
      />
      {fatura ? (
        <FaturaSonucu baska={() => setFatura(null)} degisti={setFatura} fatura={fatura} />
      ) : (
        <Kart>
          <Metin tur="ikincil">
            e-Fatura ve e-Arşiv faturalarının köşesindeki karekodu okutun. Fatura bilgileri ve
            kontroller burada görünür; hiçbir şey sunucuya gönderilmez.
          </Metin>
          <Dugme
            baslik="Karekodu okut"
            onPress={() => setKamera(true)}
            simge="qrcode.viewfinder"
            testID="fatura-tara"
          />
        </Kart>
      )}
    </Sayfa>
  )
}

type SonucProps = {
  fatura: Fatura
  degisti: (fatura: Fatura) => void
  /** The next invoice, please. */
  baska: () => void
}

function FaturaSonucu({ fatura, degisti, baska }: SonucProps) {
  const degerlendirme = karekodDegerlendir(fatura, suAn())
  return (
    <>
      {degerlendirme.bicimTutarli ? (
        <Uyari baslik="Karekod biçimi tutarlı" testID="fatura-tutarli">
          Bu, faturanın GİB'de kayıtlı ya da iptal edilmemiş olduğunu göstermez. Aşağıda GİB'de
          sorgulayın.
        </Uyari>
      ) : (
        <Uyari
          baslik="Karekodda tutarsızlık var"
          simge="exclamationmark.triangle"
          testID="fatura-tutarsiz"
          ton="warning"
        >
          Aşağıdaki uyarılara bakın ve faturayı GİB'de sorgulayın.
        </Uyari>
      )}
      <FaturaBilgileri degisti={degisti} fatura={fatura} on="fatura" />
      <KarekodKontrolleri
        d={degerlendirme}
        not="Yalnız karekodun kendi içindeki tutarlılığa bakılır."
        on="fatura"
      />
      {fatura.senaryo !== 'EARSIVFATURA' && (
        <Uyari testID="fatura-efatura-notu" ton="warning">
          {`Bu bir ${fatura.senaryo ? senaryoAdi(fatura.senaryo) : 'e-Arşiv olmayan fatura'}. GİB'in herkese açık sorgusu e-Arşiv sisteminde kayıtlı faturalar içindir; "kayıtlı değil" çıkması tek başına bir sorun göstermez.`}
        </Uyari>
      )}
      <GibSorgu fatura={fatura} on="fatura" />
      <Dugme
        baslik="Başka fatura"
        onPress={baska}
        simge="qrcode.viewfinder"
        testID="fatura-yeni"
        tur="ikincil"
      />
      <Metin tur="dipnot">
        Satıcı faturayı kestikten sonra kısa süre iptal edebilir; yeni faturada sorguyu birkaç gün
        sonra tekrarlayın.
      </Metin>
    </>
  )
}
