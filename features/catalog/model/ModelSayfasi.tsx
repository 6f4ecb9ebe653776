import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  fmtDate,
  hafizaEtiketi,
  type MisafirModel,
  modelAnahtari,
  type TelefonModeli,
} from '@/domain'
import {
  type ModelBolumu,
  markaLogosu,
  type TelefonYigini,
  useMisafirIkinciEl,
  useMisafirModeller,
  useMisafirOzellik,
  useMisafirSifir,
} from '@/features/market'
import { rota, useGit } from '@/shell'
import { Bekleme, Bos, Dugme, MarkaLogo, Metin, Rozet, Sayfa, Secim, useUstAd } from '@/ui'
import { birlikte } from '../birlikte'
import { ModelBuyukFoto } from '../ModelFotosu'
import { FiyatBolumu } from './FiyatBolumu'
import { OzellikBolumu } from './OzellikBolumu'
import { SifirBolumu } from './SifirBolumu'
import { secilenTelefon } from './secilenTelefon'

type Params = { marka?: string; model?: string; gb?: string; bolum?: string }

/** One phone model: what it costs, used and new, and what it can do. */
export function ModelSayfasi({ yigin }: { yigin: TelefonYigini }) {
  const { marka = '', model: ad = '', ...acilis } = useLocalSearchParams<Params>()
  const [gb, setGb] = useState(Number(acilis.gb))
  const [bolum, setBolum] = useState(() => modelBolumu(acilis.bolum))
  const katalog = useMisafirModeller()
  const sifir = useMisafirSifir()
  const ikinci = useMisafirIkinciEl()
  const ozellik = useMisafirOzellik(marka, ad)

  const anahtar = modelAnahtari({ brand: marka, model: ad })
  const model = katalog.data?.modeller.find((aday) => aday.anahtar === anahtar)
  const sifirModeli = sifir.data?.modelle.get(anahtar)
  const telefon = model && secilenTelefon(model.satirlar, gb, sifirModeli?.ozet)
  const ustAd = useUstAd(model?.model, rota(yigin.model).baslik)

  if (!telefon) {
    return (
      <Sayfa okumalar={[katalog]}>
        {katalog.data ? (
          <ModelYok />
        ) : (
          <Bekleme okumalar={birlikte(katalog, sifir, ikinci, ozellik)} />
        )}
      </Sayfa>
    )
  }
  return (
    <Sayfa sorgu kaydir={ustAd.kaydir} okumalar={[katalog, sifir, ikinci, ozellik]}>
      <View onLayout={ustAd.yer}>
        <ModelBuyukFoto
          ad={`${marka} ${ad}`}
          bekleniyor={ozellik.isPending && model.foto !== null}
          foto={ozellik.data?.photo ?? null}
        >
          <ModelBasligi logo={markaLogosu(katalog.data?.brands, marka)} model={model} />
        </ModelBuyukFoto>
      </View>
      {model.satirlar.length > 1 && (
        <Secim
          deger={`${telefon.storageGb}`}
          etiket="Hafıza"
          sec={(secilen) => setGb(Number(secilen))}
          secenekler={model.satirlar.map(({ storageGb }) => ({
            id: `${storageGb}`,
            ad: hafizaEtiketi(storageGb),
            testID: `model-hafiza-${storageGb}`,
          }))}
        />
      )}
      <ModelDugmeleri telefon={telefon} yigin={yigin} />
      <Secim deger={bolum} etiket="Bölüm" sec={setBolum} secenekler={BOLUMLER} />
      {bolum === 'fiyat' && <FiyatBolumu fiyatlar={ikinci} telefon={telefon} yigin={yigin} />}
      {bolum === 'ozellik' && <OzellikBolumu ozellik={ozellik} />}
      {bolum === 'sifir' && (
        <SifirBolumu
          fiyatlar={sifir}
          ozellik={ozellik.data}
          satirlar={sifirModeli?.satirlar ?? []}
          telefon={telefon}
        />
      )}
    </Sayfa>
  )
}

const BOLUMLER = [
  { id: 'fiyat', ad: 'Fiyat', testID: 'model-bolum-fiyat' },
  { id: 'ozellik', ad: 'Özellik', testID: 'model-bolum-ozellik' },
  { id: 'sifir', ad: 'Sıfır fiyat', testID: 'model-bolum-sifir' },
] as const

function modelBolumu(deger: string | undefined): ModelBolumu {
  return deger === 'ozellik' || deger === 'sifir' ? deger : 'fiyat'
}

interface BaslikProps {
  model: TelefonModeli
  logo: string | null
}

function ModelBasligi({ model: { brand, model, cikis, yurtDisi }, logo }: BaslikProps) {
  return (
    <View style={BASLIK}>
      <MarkaLogo boyut={40} logo={logo} marka={brand} />
      <View style={{ flex: 1, gap: 2 }}>
        <View style={AD}>
          <Metin role="heading" style={{ flexShrink: 1 }} testID="model-ad" tur="baslik">
            {model}
          </Metin>
          {yurtDisi && (
            <Rozet simge="globe" ton="accent">
              Yurt dışı
            </Rozet>
          )}
        </View>
        <Metin sayi tur="dipnot">
          {cikis ? `${brand}  ·  Çıkış ${fmtDate(cikis)}` : brand}
        </Metin>
      </View>
    </View>
  )
}

const BASLIK = { alignItems: 'center', flexDirection: 'row', gap: space[3] } as const

const AD = { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: space[2] } as const

interface DugmelerProps {
  telefon: MisafirModel
  yigin: TelefonYigini
}

function ModelDugmeleri({ telefon, yigin }: DugmelerProps) {
  const git = useGit()
  const { catalogId, brand: marka, model, storageGb: gb } = telefon
  return (
    <View style={DUGMELER}>
      {yigin.isletme && (
        <Dugme
          baslik="Fiyat sor"
          kucuk
          onPress={() => git({ pathname: '/fiyat', params: { catalogId, marka, model, gb } })}
          simge="turkishlirasign.circle"
          testID="model-fiyat-sor"
        />
      )}
      <Dugme
        baslik="Karşılaştır"
        kucuk
        onPress={() => git({ pathname: yigin.karsilastir, params: { ids: catalogId } })}
        simge="arrow.left.arrow.right"
        testID="model-karsilastir"
        tur="ikincil"
      />
    </View>
  )
}

const DUGMELER = { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] } as const

function ModelYok() {
  return (
    <Bos baslik="Bu telefon listede yok" simge="magnifyingglass" testID="model-yok">
      Listeye dönüp başka bir model seçebilirsiniz.
    </Bos>
  )
}
