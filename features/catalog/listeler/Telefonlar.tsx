import { useLocalSearchParams } from 'expo-router'
import {
  aramadakiHafiza,
  fmtTryKisa,
  hafizaEtiketi,
  type MarkaOzeti,
  sifirMarkalari,
  type TelefonModeli,
  type TlTutar,
} from '@/domain'
import {
  markaLogosu,
  modelSayfasi,
  telefonYigini,
  useMisafirIkinciEl,
  useMisafirModeller,
  useMisafirSifir,
} from '@/features/market'
import { useGit } from '@/shell'
import { Bekleme, Bos, Kisayol, KisayolIzgara, ListeSayfasi, Rozet, useSayfaAdi } from '@/ui'
import { birlikte } from '../birlikte'
import { KatalogSatiri } from '../KatalogSatiri'
import { ModelKucukFoto } from '../ModelFotosu'
import { bul } from './liste'
import { MarkaSatiri } from './MarkaSatiri'

type Kayit = { marka: MarkaOzeti } | { model: TelefonModeli; gb: number | null }

/** The catalog: every phone, by maker; with a maker given, its models. */
export function Telefonlar() {
  const git = useGit()
  const { marka } = useLocalSearchParams<{ marka?: string }>()
  const katalog = useMisafirModeller()
  // The list doesn't wait for either price.
  const sifir = useMisafirSifir()
  const ikinci = useMisafirIkinciEl()
  useSayfaAdi(marka)

  const { brands, dizin, modeller = [] } = katalog.data ?? {}
  const telefonlar = (yazilan: string) =>
    bul(dizin, yazilan, marka).map((model) => ({ model, gb: aramadakiHafiza(model, yazilan) }))
  return (
    <ListeSayfasi<Kayit>
      anahtar={(kayit) => ('marka' in kayit ? kayit.marka.brand : kayit.model.anahtar)}
      arama={{
        bul: telefonlar,
        etiket: 'Telefon ara',
        placeholder: marka ? `${marka} modeli ara` : 'Telefon ara (ör. iphone 15 pro)',
        testID: 'telefon-ara',
      }}
      aramaAlti={!marka && <Kisayollar />}
      bos={
        katalog.data ? (
          <TelefonYok telefonVar={modeller.length > 0} />
        ) : (
          <Bekleme okumalar={birlikte(katalog, sifir, ikinci)} />
        )
      }
      kayitlar={
        marka ? telefonlar('') : sifirMarkalari(modeller, brands).map((ozet) => ({ marka: ozet }))
      }
      okumalar={[katalog]}
      satir={(kayit, _, son) =>
        'marka' in kayit ? (
          <MarkaSatiri
            ac={(acilan) => git({ pathname: '/telefonlar', params: { marka: acilan } })}
            logo={markaLogosu(brands, kayit.marka.brand)}
            marka={kayit.marka}
            son={son}
            testID={`telefon-marka-${kayit.marka.brand}`}
          />
        ) : (
          <TelefonSatiri
            ac={() =>
              git(modelSayfasi(telefonYigini('/telefonlar'), kayit.model, { gb: kayit.gb }))
            }
            logo={markaLogosu(brands, kayit.model.brand)}
            model={kayit.model}
            ozet={fiyatOzeti(
              sifir.data?.modelle.get(kayit.model.anahtar)?.ozet[0]?.priceTry,
              ikinci.data?.modelle.get(kayit.model.anahtar)?.satirlar[0]?.medianTry,
            )}
            son={son}
          />
        )
      }
    />
  )
}

/** What a model's smallest storages cost, new and used. */
function fiyatOzeti(sifirTry: TlTutar | undefined, ikinciTry: TlTutar | undefined): string[] {
  return [
    ...(sifirTry ? [`Sıfır ${fmtTryKisa(sifirTry)}`] : []),
    ...(ikinciTry ? [`İkinci el ~${fmtTryKisa(ikinciTry)}`] : []),
  ]
}

function Kisayollar() {
  const git = useGit()
  return (
    <KisayolIzgara>
      <Kisayol
        alt="Bütçe ve önceliğe göre öneri"
        baslik="Bana hangi telefon?"
        onPress={() => git('/telefonlar/sec')}
        simge="questionmark.circle"
        testID="telefon-sec"
        ton="blue"
      />
      <Kisayol
        alt="Model ara, özelliğe bak"
        baslik="Cihaz özellikleri"
        onPress={() => git('/telefonlar/ozellik')}
        simge="cpu"
        testID="telefon-ozellik"
        ton="purple"
      />
    </KisayolIzgara>
  )
}

interface TelefonProps {
  model: TelefonModeli
  logo: string | null
  ozet: readonly string[]
  ac: () => void
  son: boolean
}

function TelefonSatiri({ model: telefon, logo, ozet, ac, son }: TelefonProps) {
  const { brand, model, satirlar, foto, yurtDisi } = telefon
  return (
    <KatalogSatiri
      ac={ac}
      alt={satirlar.map(({ storageGb }) => hafizaEtiketi(storageGb)).join(' · ')}
      baslik={model}
      etiket={`${brand} ${model}`}
      gorsel={
        <ModelKucukFoto kimlik={`telefon-foto-${model}`} logo={logo} marka={brand} sha={foto} />
      }
      ozet={ozet}
      ozetID={`telefon-ozet-${model}`}
      rozet={
        yurtDisi && (
          <Rozet simge="globe" testID={`telefon-yurt-disi-${model}`} ton="accent">
            Yurt dışı
          </Rozet>
        )
      }
      son={son}
      testID={`telefon-${brand}-${model}`}
    />
  )
}

function TelefonYok({ telefonVar }: { telefonVar: boolean }) {
  return telefonVar ? (
    <Bos baslik="Eşleşen telefon yok" simge="magnifyingglass" testID="telefon-eslesme-yok">
      Daha kısa yazmayı deneyin (ör. yalnız model adı).
    </Bos>
  ) : (
    <Bos baslik="Henüz telefon yok" simge="iphone" testID="telefon-bos">
      Telefon listesi hazırlanıyor; biraz sonra yeniden bakın.
    </Bos>
  )
}
