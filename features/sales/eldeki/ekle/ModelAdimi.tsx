import { useMemo, useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { aramaDizini, type CatalogEntry, fmtGb, type PhoneBrand } from '@/domain'
import { useMarkaKatalogu } from '@/features/market'
import { AramaKutusu, Bekleme, Grup, MarkaLogo, SatirGrubu, Simge } from '@/ui'
import { Cipler, Kutucuk, KutucukIzgara } from './Secenekler'

/** Which phone it is, as far as that has been chosen. */
interface ModelSecimi {
  marka: PhoneBrand | null
  /** The catalog lacks it, so its name is typed. */
  elle: boolean
  model: string | null
}

export const SECILMEDI: ModelSecimi = { marka: null, elle: false, model: null }

type Props = {
  markalar: readonly PhoneBrand[]
  secim: ModelSecimi
  sec: (secim: ModelSecimi) => void
  /** The model in one storage size. */
  katalog: Pick<CatalogEntry, 'id'> | null
  katalogSec: (katalog: CatalogEntry, renkler: readonly string[]) => void
}

/** Leads from the maker over the model to its storage. */
export function ModelAdimi({ markalar, secim, sec, katalog, katalogSec }: Props) {
  const { marka, elle, model } = secim
  const katalogu = useMarkaKatalogu(marka?.name)
  const items = katalogu.data?.items
  const elleYaz = () => sec({ ...secim, elle: true })
  return (
    <>
      {marka || elle ? (
        <SatirGrubu
          baslik="Marka"
          satirlar={[
            {
              alt: 'Değiştir',
              baslik: elle ? 'Listede olmayan cihaz' : (marka?.name ?? ''),
              onPress: () => sec(SECILMEDI),
              testID: 'ekle-marka-degistir',
            },
          ]}
        />
      ) : (
        <Markalar
          elle={elleYaz}
          markalar={markalar}
          sec={(yeni) => sec({ ...secim, marka: yeni })}
        />
      )}
      {marka && !elle && !items && <Bekleme okumalar={[katalogu]} />}
      {marka && !elle && items && !model && (
        <Modeller
          elle={elleYaz}
          items={items}
          marka={marka.name}
          sec={(yeni) => sec({ ...secim, model: yeni })}
        />
      )}
      {!elle && items && model && (
        <>
          <SatirGrubu
            baslik="Model"
            satirlar={[
              {
                alt: 'Değiştir',
                baslik: model,
                onPress: () => sec({ ...secim, model: null }),
              },
            ]}
          />
          <Hafizalar items={items} katalog={katalog} model={model} sec={katalogSec} />
        </>
      )}
    </>
  )
}

type MarkalarProps = {
  markalar: readonly PhoneBrand[]
  sec: (marka: PhoneBrand) => void
  elle: () => void
}

function Markalar({ markalar, sec, elle }: MarkalarProps) {
  return (
    <Grup baslik="Marka">
      <View style={{ padding: space[2] }}>
        <KutucukIzgara>
          {markalar.map((marka) => (
            <Kutucuk
              ad={marka.name}
              key={marka.name}
              onPress={() => sec(marka)}
              testID={`ekle-marka-${marka.name}`}
            >
              <MarkaLogo boyut={30} logo={marka.logo} marka={marka.name} />
            </Kutucuk>
          ))}
          <Kutucuk ad="Listede yok" onPress={elle} testID="ekle-listede-yok">
            <Simge ad="plus" boyut={26} />
          </Kutucuk>
        </KutucukIzgara>
      </View>
    </Grup>
  )
}

/** The others are found by typing a part of their name. */
const EN_COK_MODEL = 60

type ModellerProps = {
  marka: string
  items: readonly CatalogEntry[]
  sec: (model: string) => void
  elle: () => void
}

function Modeller({ marka, items, sec, elle }: ModellerProps) {
  const [yazilan, setYazilan] = useState('')
  const aranan = yazilan.trim()
  const { adlar, dizin } = useMemo(() => {
    const adlar = [...new Set(items.map(({ model }) => model))]
    return { adlar, dizin: aramaDizini(adlar, (ad) => [ad]) }
  }, [items])
  const bulunanlar = aranan ? dizin.ara(aranan).map(({ satir }) => satir) : adlar
  return (
    <>
      <AramaKutusu
        bulunan={bulunanlar.length}
        degisti={setYazilan}
        deger={yazilan}
        placeholder={`${marka} modeli ara`}
        testID="ekle-model-ara"
      />
      <SatirGrubu
        baslik="Model"
        satirlar={
          bulunanlar.length
            ? bulunanlar.slice(0, EN_COK_MODEL).map((ad) => ({
                baslik: ad,
                onPress: () => sec(ad),
                testID: `ekle-model-${ad}`,
              }))
            : [
                {
                  alt: 'Listede yok seçeneğiyle elle yazın',
                  baslik: 'Bulunamadı',
                  onPress: elle,
                },
              ]
        }
      />
    </>
  )
}

type HafizalarProps = {
  items: readonly CatalogEntry[]
  model: string
  katalog: Pick<CatalogEntry, 'id'> | null
  sec: Props['katalogSec']
}

function Hafizalar({ items, model, katalog, sec }: HafizalarProps) {
  const boylar = items
    .filter((aday) => aday.model === model)
    .sort((a, b) => a.storageGb - b.storageGb)
  return (
    <Grup baslik="Hafıza">
      <View style={{ padding: space[4] }}>
        <Cipler
          etiket="Hafıza"
          onEk="ekle-gb"
          sec={(id) => {
            const secilen = boylar.find((boy) => boy.id === id)
            // Not every size has a list of colours of its own.
            if (secilen) sec(secilen, secilen.colors ?? boylar[0]?.colors ?? [])
          }}
          secenekler={boylar.map(({ id, storageGb }) => ({ id, ad: fmtGb(storageGb) }))}
          secili={katalog?.id ?? null}
        />
      </View>
    </Grup>
  )
}
