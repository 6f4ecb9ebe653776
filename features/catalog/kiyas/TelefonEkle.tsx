import { useMemo, useState } from 'react'
import { hafizaEtiketi, modelDizini, type TelefonModeli } from '@/domain'
import { useMisafirModeller, useModelArama } from '@/features/market'
import { AramaKutusu, Bekleme, Bos, Dugme, Metin, SatirGrubu, Sayfa, UstSayfa } from '@/ui'

interface Props {
  acik: boolean
  kapat: () => void
  /** These aren't offered again. */
  secilenler: readonly string[]
  ekle: (catalogId: string) => void
}

/** The sheet that adds a phone to the comparison. */
export function TelefonEkle({ acik, kapat, ...secim }: Props) {
  // Read before anybody types.
  const katalog = useMisafirModeller()
  return (
    <UstSayfa acik={acik} baslik="Telefon ekle" kapat={kapat} testID="kiyas-ekle">
      <TelefonBul {...secim} katalog={katalog} />
    </UstSayfa>
  )
}

const EN_COK_MODEL = 20

interface BulProps extends Pick<Props, 'secilenler' | 'ekle'> {
  katalog: ReturnType<typeof useMisafirModeller>
}

function TelefonBul({ secilenler, ekle, katalog }: BulProps) {
  const modeller = katalog.data?.modeller
  const dizin = useMemo(
    () => modeller && modelDizini(eklenebilenler(modeller, secilenler)),
    [modeller, secilenler],
  )
  const { kutu, aranan, bulunanlar } = useModelArama(dizin)
  const [acilan, setAcilan] = useState<TelefonModeli | null>(null)

  if (acilan) {
    return (
      <Sayfa>
        <SatirGrubu
          baslik={`${acilan.brand} ${acilan.model}`}
          ozelAd
          not="Hangi hafızayı karşılaştıralım?"
          satirlar={acilan.satirlar.map(({ catalogId, storageGb }) => ({
            baslik: hafizaEtiketi(storageGb),
            onPress: () => ekle(catalogId),
            simge: 'plus.circle',
            testID: `kiyas-ekle-${catalogId}`,
          }))}
        />
        <Dugme
          baslik="Başka telefon"
          onPress={() => setAcilan(null)}
          simge="chevron.left"
          testID="kiyas-hafiza-geri"
          tur="sade"
        />
      </Sayfa>
    )
  }

  return (
    <Sayfa>
      <AramaKutusu
        {...kutu}
        aria-label="Karşılaştırmaya eklenecek telefonu ara"
        autoFocus
        bulunan={katalog.data && bulunanlar.length}
        placeholder="Telefon ara (ör. iphone 16 128)"
        testID="kiyas-ara"
      />
      {!aranan ? (
        <Metin tur="ikincil">Marka ya da model yazın; yazdıkça sonuç gelir.</Metin>
      ) : !katalog.data ? (
        <Bekleme okumalar={[katalog]} />
      ) : bulunanlar.length ? (
        <SatirGrubu
          satirlar={bulunanlar.slice(0, EN_COK_MODEL).map((model) => {
            const tek = model.satirlar.length === 1
            return {
              alt: model.satirlar.map(({ storageGb }) => hafizaEtiketi(storageGb)).join(' · '),
              baslik: `${model.brand} ${model.model}`,
              onPress: () => (tek ? ekle(model.ilk) : setAcilan(model)),
              simge: tek ? 'plus.circle' : 'iphone',
              testID: `kiyas-${tek ? 'ekle' : 'grup'}-${model.ilk}`,
            }
          })}
        />
      ) : (
        <Bos baslik="Eşleşen telefon yok" simge="magnifyingglass" testID="kiyas-eslesme-yok">
          Daha kısa yazmayı deneyin (ör. yalnız model adı).
        </Bos>
      )}
    </Sayfa>
  )
}

/** The models with the storages that can still be added. */
function eklenebilenler(modeller: readonly TelefonModeli[], secilenler: readonly string[]) {
  return modeller.flatMap((model) => {
    const satirlar = model.satirlar.filter(({ catalogId }) => !secilenler.includes(catalogId))
    return satirlar[0] ? { ...model, satirlar, ilk: satirlar[0].catalogId } : []
  })
}
