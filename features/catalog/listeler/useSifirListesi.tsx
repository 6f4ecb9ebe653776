import {
  aramadakiHafiza,
  fmtTryKisa,
  type MarkaOzeti,
  type SifirModeli,
  sifirMarkalari,
} from '@/domain'
import {
  markaLogosu,
  modelSayfasi,
  telefonYigini,
  type useMarkalar,
  type useMisafirSifir,
} from '@/features/market'
import { useGit } from '@/shell'
import { Bekleme, Bos, MarkaLogo, Rozet } from '@/ui'
import { birlikte } from '../birlikte'
import { KatalogSatiri } from '../KatalogSatiri'
import { SifirDipnotu } from '../SifirDipnotu'
import { bul, type Liste } from './liste'
import { MarkaSatiri } from './MarkaSatiri'

type Kayit = { marka: MarkaOzeti } | { model: SifirModeli; gb: number | null }

interface Secenekler {
  fiyatlar: ReturnType<typeof useMisafirSifir>
  markalar: ReturnType<typeof useMarkalar>
  /** Only the models of this maker. */
  marka: string | undefined
  /** The screen that shows the list; it also opens each maker's models. */
  yol: '/fiyatlar' | '/fiyat/sifir'
}

/** What phones cost new: by maker, and as soon as one is chosen or something is typed, by model. */
export function useSifirListesi({ fiyatlar, markalar, marka, yol }: Secenekler): Liste<Kayit> {
  const git = useGit()
  const { data } = fiyatlar
  const brands = markalar.data?.brands
  const modeller = (yazilan: string) =>
    bul(data?.dizin, yazilan, marka).map((model) => ({
      model,
      gb: aramadakiHafiza(model, yazilan),
    }))
  const markaAc = (acilan: string) => git({ pathname: yol, params: { marka: acilan } })

  return {
    anahtar: (kayit) => ('marka' in kayit ? kayit.marka.brand : kayit.model.anahtar),
    arama: {
      bul: modeller,
      etiket: 'Sıfır fiyat ara',
      placeholder: marka
        ? `${marka} modeli veya hafıza ara`
        : 'Model veya hafıza ara (ör. 17 pro 256)',
      testID: 'sifir-ara',
    },
    bos: data ? (
      <SifirYok fiyatVar={data.modeller.length > 0} />
    ) : (
      <Bekleme okumalar={birlikte(fiyatlar, markalar)} />
    ),
    devam: <SifirDipnotu />,
    kayitlar: marka
      ? modeller('')
      : sifirMarkalari(data?.modeller ?? [], brands).map((ozet) => ({ marka: ozet })),
    okumalar: [fiyatlar],
    satir: (kayit, _, son) =>
      'marka' in kayit ? (
        <MarkaSatiri
          ac={markaAc}
          logo={markaLogosu(brands, kayit.marka.brand)}
          marka={kayit.marka}
          son={son}
          testID={`sifir-marka-${kayit.marka.brand}`}
        />
      ) : (
        <SifirModelSatiri
          ac={() =>
            git(modelSayfasi(telefonYigini(yol), kayit.model, { gb: kayit.gb, bolum: 'sifir' }))
          }
          logo={markaLogosu(brands, kayit.model.brand)}
          model={kayit.model}
          son={son}
        />
      ),
  }
}

interface ModelProps {
  model: SifirModeli
  logo: string | null
  ac: () => void
  son: boolean
}

function SifirModelSatiri({ model: { brand, model, ozet, eski }, logo, ac, son }: ModelProps) {
  return (
    <KatalogSatiri
      ac={ac}
      baslik={model}
      etiket={`${brand} ${model} fiyatları`}
      gorsel={<MarkaLogo boyut={34} logo={logo} marka={brand} />}
      ozet={ozet.map(({ etiket, priceTry }) => `${etiket} ${fmtTryKisa(priceTry)}`)}
      ozetID={`sifir-ozet-${model}`}
      rozet={eski && <Rozet testID={`sifir-eski-${model}`}>Eski fiyat</Rozet>}
      son={son}
      testID={`sifir-${brand}-${model}`}
    />
  )
}

function SifirYok({ fiyatVar }: { fiyatVar: boolean }) {
  return fiyatVar ? (
    <Bos baslik="Eşleşen model yok" simge="magnifyingglass" testID="sifir-eslesme-yok">
      Başka bir model ya da hafıza deneyin.
    </Bos>
  ) : (
    <Bos baslik="Henüz sıfır fiyat yok" simge="chart.bar" testID="sifir-bos">
      Mağazaların fiyatları gelince burada görünür.
    </Bos>
  )
}
