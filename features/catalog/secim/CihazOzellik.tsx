import { Redirect, useLocalSearchParams } from 'expo-router'
import { hafizaEtiketi } from '@/domain'
import {
  modelSayfasi,
  type TelefonYigini,
  useMisafirModeller,
  useModelArama,
} from '@/features/market'
import { useGit } from '@/shell'
import { AramaKutusu, Bekleme, Bos, SatirGrubu, Sayfa } from '@/ui'

/** Leads to what a model can do; with a model given, at once. */
export function CihazOzellik({ yigin }: { yigin: TelefonYigini }) {
  const { marka, model } = useLocalSearchParams<{ marka?: string; model?: string }>()
  if (!marka || !model) return <ModelSec yigin={yigin} />
  return <Redirect href={modelSayfasi(yigin, { brand: marka, model }, { bolum: 'ozellik' })} />
}

const EN_COK_YENI = 20
const EN_COK_BULUNAN = 60

function ModelSec({ yigin }: { yigin: TelefonYigini }) {
  const git = useGit()
  const katalog = useMisafirModeller()
  const { modeller = [], dizin } = katalog.data ?? {}
  const { kutu, aranan, bulunanlar } = useModelArama(dizin)
  const gorunenler = aranan ? bulunanlar.slice(0, EN_COK_BULUNAN) : modeller.slice(0, EN_COK_YENI)
  return (
    <Sayfa okumalar={[katalog]}>
      <AramaKutusu
        {...kutu}
        aria-label="Model ara"
        autoFocus
        bulunan={gorunenler.length}
        placeholder="Model ara (ör. galaxy a56)"
        testID="ozellik-ara"
      />
      <SatirGrubu
        baslik={aranan ? 'Bulunan modeller' : 'En yeni modeller'}
        satirlar={gorunenler.map((model) => ({
          alt: model.satirlar.map(({ storageGb }) => hafizaEtiketi(storageGb)).join(' · '),
          baslik: `${model.brand} ${model.model}`,
          onPress: () => git(modelSayfasi(yigin, model, { bolum: 'ozellik' })),
          simge: 'iphone',
          testID: `ozellik-sec-${model.brand}-${model.model}`,
        }))}
      />
      {!katalog.data ? (
        <Bekleme okumalar={[katalog]} />
      ) : !modeller.length ? (
        <Bos baslik="Henüz telefon yok" simge="iphone" testID="ozellik-bos">
          Telefon listesi hazırlanıyor; biraz sonra yeniden bakın.
        </Bos>
      ) : (
        !gorunenler.length && (
          <Bos baslik="Eşleşen telefon yok" simge="magnifyingglass" testID="ozellik-eslesme-yok">
            Daha kısa yazmayı deneyin (ör. yalnız model adı).
          </Bos>
        )
      )}
    </Sayfa>
  )
}
