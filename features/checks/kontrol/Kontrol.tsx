import { useState } from 'react'
import { Keyboard } from 'react-native'
import { IMEI_ERROR_TEXT, type ImeiModeli, markaModel, tablodan, validateImei } from '@/domain'
import { useOturum } from '@/session'
import { useGit } from '@/shell'
import { Alan, Dugme, FormHatasi, Kart, Metin, SatirGrubu, Sayfa } from '@/ui'
import { EdevletSonucKutusu } from '../edevlet/EdevletSonucKutusu'
import { edevletKisa } from '../edevlet/edevletMetni'
import { useEdevlet } from '../edevlet/useEdevlet'
import { IMEI_YAZISI } from '../imeiYazisi'
import { Tarayici } from '../tarayici/Tarayici'
import { useSonSorgu } from '../useSonSorgu'
import { GuvenliAlim } from './GuvenliAlim'
import { KontrolEttir } from './KontrolEttir'

/** Whoever is about to buy a used phone sees what its IMEI tells. */
export function Kontrol() {
  const git = useGit()
  const { api } = useOturum()
  const model = useSonSorgu((imei: string) =>
    api.acik<ImeiModeli>('POST', '/public/imei-model', { imei }),
  )
  const edevlet = useEdevlet()
  const [yazilan, setYazilan] = useState('')
  const [hata, setHata] = useState<string>()
  const [kamera, setKamera] = useState(false)

  function yaz(metin: string) {
    setYazilan(metin)
    setHata(undefined)
    model.birak()
    edevlet.reset()
  }

  function sorgula(metin: string) {
    const sonuc = validateImei(metin)
    setHata(sonuc.ok ? undefined : IMEI_ERROR_TEXT[sonuc.error])
    if (!sonuc.ok) return
    // The answer would come up behind it.
    Keyboard.dismiss()
    void model.sor(sonuc.imei)
    edevlet.mutate(sonuc.imei)
  }

  return (
    <Sayfa sorgu>
      <Tarayici
        acik={kamera}
        bulundu={({ imei1 }) => {
          setKamera(false)
          if (!imei1) return
          yaz(imei1)
          sorgula(imei1)
        }}
        kapat={() => setKamera(false)}
      />
      <Kart>
        <Metin tur="ikincil">
          Satın almadan önce IMEI'ye göre modele ve e-Devlet kaydına bakın.
        </Metin>
        <Alan
          {...IMEI_YAZISI}
          autoComplete="off"
          etiket="IMEI"
          hata={hata}
          keyboardType="number-pad"
          onChangeText={yaz}
          onSubmitEditing={() => sorgula(yazilan)}
          placeholder="15 haneli IMEI (*#06#)"
          returnKeyType="search"
          // The next phone's number takes the place of the one that has its answer.
          selectTextOnFocus={Boolean(model.cevap)}
          testID="kontrol-imei"
          value={yazilan}
        />
        <FormHatasi hata={model.hata} />
        <Dugme
          baslik="IMEI tara"
          onPress={() => setKamera(true)}
          simge="barcode.viewfinder"
          testID="kontrol-tara"
          tur="ikincil"
        />
        <Dugme
          baslik={model.suruyor ? 'Bakılıyor' : 'Sorgula'}
          devreDisi={!yazilan.trim()}
          mesgul={model.suruyor}
          onPress={() => sorgula(yazilan)}
          testID="kontrol-sorgula"
        />
      </Kart>
      {model.sorulan && (
        <>
          <SatirGrubu
            baslik="IMEI bilgileri"
            not="Satıcının söylediği modelle karşılaştırın. Ağdaki kayıp/çalıntı bildirimleri burada gösterilmez; e-Devlet sonucu e-Devlet'in kendi yanıtıdır."
            satirlar={[
              { ...modelMetni(model), simge: 'iphone', testID: 'kontrol-model' },
              {
                alt: "IMEI e-Devlet'e telefondan sorulur; şifre istenmez",
                baslik: `e-Devlet sonucu: ${edevletKisa(edevlet)}`,
                simge: 'lock.shield',
                testID: 'kontrol-edevlet-satir',
              },
            ]}
          />
          <EdevletSonucKutusu imei={model.sorulan} on="kontrol-" s={edevlet} />
        </>
      )}
      {model.cevap && <KontrolEttir />}
      <SatirGrubu
        baslik="Fatura"
        not="Telefonun faturası varsa karekodunu okutun; GİB'de sorgulamak için bilgiler hazırlanır."
        satirlar={[
          {
            alt: 'e-Fatura / e-Arşiv karekodu',
            baslik: 'Faturayı doğrula',
            onPress: () => git('/kontrol/fatura'),
            simge: 'qrcode.viewfinder',
            testID: 'kontrol-fatura',
          },
        ]}
      />
      <GuvenliAlim />
    </Sayfa>
  )
}

const KAYNAKLAR = {
  tac: 'Üretici kaydı (TAC)',
  learned: 'Varnocuların belgelerinden',
} as const

function modelMetni({ cevap, hata }: { cevap: ImeiModeli | null; hata: unknown }) {
  if (!cevap) return { baslik: `Model: ${hata ? 'alınamadı' : 'bakılıyor…'}` }
  const bilinen = cevap.brand && cevap.model
  return {
    alt: cevap.source
      ? tablodan(KAYNAKLAR, cevap.source, undefined)
      : 'Model bilinmiyor; bu tek başına bir sorun göstermez',
    baslik: `Model: ${bilinen ? markaModel(cevap) : 'kayıtlı değil'}`,
  }
}
