import { useDeferredValue } from 'react'
import { type CatalogEntry, hafizaGrupla, type ModelGrubu } from '@/domain'
import { KATALOG_ARAMA_SINIRI, useKatalogAra } from '@/features/market'
import { Bekleme, Bos } from '@/ui'
import { ModelSecimi } from '../secim/ModelSecimi'

type Props = {
  ara: string
  setAra: (metin: string) => void
  sec: (telefon: CatalogEntry) => void
}

/** Where a shop chooses a phone. The server searches the whole catalog while they type. */
export function ModelAra({ ara, setAra, sec }: Props) {
  const aranan = useDeferredValue(ara).trim()
  const katalog = useKatalogAra(aranan)
  const aranir = aranan.length >= 2
  return (
    <ModelSecimi
      baslik="Bulunan modeller"
      etiket="Model ara"
      kimlik={({ id }) => id}
      kutu={{ deger: ara, degisti: setAra, placeholder: 'ör. iphone 15 pro 256' }}
      modeller={aranir && katalog.data ? butunModeller(katalog.data.items) : []}
      onek="fiyat"
      sec={sec}
    >
      {!aranir ? (
        <Bos baslik="Model seçin" simge="magnifyingglass" testID="fiyat-bos">
          Marka, model ya da hafıza yazın; sıra ve Türkçe harf fark etmez. Önerilen alış ve satış
          aralığı, sıfır fiyatı ve her durumun etkisi görünür.
        </Bos>
      ) : katalog.data ? (
        <Bos baslik="Eşleşen model yok" simge="magnifyingglass" testID="fiyat-eslesme-yok">
          Daha kısa yazmayı deneyin (ör. yalnız model adı).
        </Bos>
      ) : (
        <Bekleme okumalar={[katalog]} />
      )}
    </ModelSecimi>
  )
}

/** A full answer may break off between the storages of its last model, which could pass for all of them. */
function butunModeller(telefonlar: readonly CatalogEntry[]): ModelGrubu<CatalogEntry>[] {
  const modeller = hafizaGrupla(telefonlar)
  return telefonlar.length === KATALOG_ARAMA_SINIRI ? modeller.slice(0, -1) : modeller
}
