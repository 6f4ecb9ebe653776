import { fmtTryAralik, fmtTryKisa, hafizaEtiketi, type IkinciElSatiri } from '@/domain'
import {
  markaLogosu,
  modelSayfasi,
  telefonYigini,
  type useMarkalar,
  useMisafirIkinciEl,
} from '@/features/market'
import { useGit } from '@/shell'
import { Bekleme, Bos, MarkaLogo, Metin } from '@/ui'
import { birlikte } from '../birlikte'
import { KatalogSatiri } from '../KatalogSatiri'
import { bul, type Liste } from './liste'

/** What shops sell used phones for. */
export function useIkinciElListesi(
  markalar: ReturnType<typeof useMarkalar>,
): Liste<IkinciElSatiri> {
  const git = useGit()
  const fiyatlar = useMisafirIkinciEl()
  const { data } = fiyatlar
  return {
    anahtar: ({ catalogId }) => catalogId,
    arama: {
      bul: (yazilan) => bul(data?.dizin, yazilan),
      etiket: 'İkinci el fiyat ara',
      placeholder: 'Model veya hafıza ara (ör. 13 128)',
      testID: 'ikinci-ara',
    },
    bos: data ? (
      <IkinciElYok fiyatVar={data.items.length > 0} />
    ) : (
      <Bekleme okumalar={birlikte(fiyatlar, markalar)} />
    ),
    devam: (
      <Metin tur="dipnot">
        Varnocuların son 30 gün satış belgelerinden; dolar bazında, bugünün kuruyla. Durum, pil ve
        garanti fiyatı değiştirir.
      </Metin>
    ),
    kayitlar: bul(data?.dizin, ''),
    okumalar: [fiyatlar],
    satir: (telefon, _, son) => (
      <IkinciElTelefonu
        ac={() => git(modelSayfasi(telefonYigini('/fiyatlar'), telefon, { gb: telefon.storageGb }))}
        logo={markaLogosu(markalar.data?.brands, telefon.brand)}
        son={son}
        telefon={telefon}
      />
    ),
  }
}

interface TelefonProps {
  telefon: IkinciElSatiri
  logo: string | null
  ac: () => void
  son: boolean
}

function IkinciElTelefonu({ telefon, logo, ac, son }: TelefonProps) {
  const { brand, model, storageGb, medianTry, minTry, maxTry } = telefon
  const hafiza = hafizaEtiketi(storageGb)
  return (
    <KatalogSatiri
      ac={ac}
      baslik={`${model} · ${hafiza}`}
      etiket={`${brand} ${model} ${hafiza} ikinci el`}
      gorsel={<MarkaLogo boyut={34} logo={logo} marka={brand} />}
      ozet={[`~${fmtTryKisa(medianTry)}`, fmtTryAralik(minTry, maxTry)]}
      son={son}
      testID={`ikinci-${brand}-${model}-${storageGb}`}
    />
  )
}

function IkinciElYok({ fiyatVar }: { fiyatVar: boolean }) {
  return fiyatVar ? (
    <Bos baslik="Eşleşen model yok" simge="magnifyingglass" testID="ikinci-eslesme-yok">
      Bu modelde henüz yeterli işlem olmayabilir; Telefonlar sekmesinden model sayfasına
      bakabilirsiniz.
    </Bos>
  ) : (
    <Bos baslik="Henüz yeterli işlem yok" simge="chart.bar" testID="ikinci-bos">
      İkinci el aralığı varnocuların satış belgelerinden çıkar; bir model son 30 günde en az 5 satış
      ve 3 farklı varnocuya ulaşınca burada görünür.
    </Bos>
  )
}
