import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  BOS_TAMIR_FIYAT_FORMU,
  TAMIR_ISLEM_ONERILERI,
  type TamirFiyatFormu,
  type TamirFiyati,
  tamirFiyatDenetle,
  tamirFiyatFormu,
} from '@/domain'
import { useKurluDenetim } from '@/features/market'
import { useEkranRouter, useYarimAdi } from '@/shell'
import {
  Alan,
  Bekleme,
  Bos,
  Dugme,
  duyur,
  FormHatasi,
  type Gonderim,
  Grup,
  Kart,
  Sayfa,
} from '@/ui'
import { KalemTuruSecimi } from '../KalemTuruSecimi'
import { kurNotu } from '../kurNotu'
import { useUcretliForm } from '../useUcretliForm'
import { useFiyatKaldir, useFiyatYaz, useTamirListesi } from './sorgular'

/** Writes a price of the shop's list, or changes one. */
export function TamirFiyatDuzenle() {
  const { id } = useLocalSearchParams<{ id?: string }>()
  const liste = useTamirListesi(id !== undefined)
  if (id === undefined) return <FiyatFormu baslangic={BOS_TAMIR_FIYAT_FORMU} />

  const fiyat = liste.data?.find((biri) => biri.id === id)
  if (fiyat) return <FiyatFormu baslangic={tamirFiyatFormu(fiyat)} fiyat={fiyat} />
  return (
    <Sayfa okumalar={[liste]}>
      {liste.data ? (
        <Bos baslik="Fiyat bulunamadı" simge="magnifyingglass" testID="tamir-yok">
          Listeden kaldırılmış olabilir.
        </Bos>
      ) : (
        <Bekleme okumalar={[liste]} />
      )}
    </Sayfa>
  )
}

const ALANLAR = ['model', 'islem', 'ucret', 'maliyet'] as const

const SUNUCU_ADLARI = {
  islem: 'work',
  tur: 'kind',
  // A price is refused for want of a rate as well.
  ucret: ['priceTry', 'usdTry'],
  maliyet: 'costTry',
} as const

const HATASIZLAR = ['tur'] as const

type FormProps = { baslangic: TamirFiyatFormu; fiyat?: TamirFiyati }

function FiyatFormu({ baslangic, fiyat }: FormProps) {
  const router = useEkranRouter()
  const { kur, bekleme, denetle } = useKurluDenetim()
  const yazma = useFiyatYaz(fiyat?.id)
  const kaldirma = useFiyatKaldir(fiyat?.id ?? '')
  const ucretli = useUcretliForm({
    baslangic,
    alanlar: ALANLAR,
    sunucuAdlari: SUNUCU_ADLARI,
    hatasizlar: HATASIZLAR,
    sunucuHatasi: yazma.error,
    kaydet,
  })
  const { form, formHatasi, parca, degistir, degisen, turSec, alan, hatalariGoster } = ucretli
  useYarimAdi('tamir fiyatı', form.model, form.islem)

  async function kaydet() {
    const denetim = await denetle((usdTry) => tamirFiyatDenetle(form, usdTry))
    hatalariGoster(denetim.ok ? {} : denetim.hatalar)
    if (!denetim.ok) return
    const { usdTry, ...fiyati } = denetim.govde
    yazma.mutate(
      { govde: denetim.govde, degisen: degisen(fiyati) },
      { onSuccess: () => bitir('Fiyat kaydedildi') },
    )
  }
  function bitir(sonuc: string) {
    duyur(sonuc)
    router.back()
  }

  return (
    <Sayfa
      alt={
        <>
          <FormHatasi hata={formHatasi ?? kaldirma.error} />
          <Dugme
            baslik="Kaydet"
            onPress={kaydet}
            simge="checkmark"
            testID="tamir-kaydet"
            yazma={[yazma, bekleme]}
          />
        </>
      }
    >
      <Grup baslik="Tamir" not="Model boşsa her model için geçerli (ör. yazılım yükleme).">
        <Kart>
          <Alan
            {...alan('model')}
            autoCorrect={false}
            autoFocus={!fiyat}
            etiket="Model (isteğe bağlı)"
            maxLength={80}
            placeholder="iPhone 11"
            testID="tamir-model"
          />
          <Alan
            {...alan('islem')}
            etiket="İşlem"
            maxLength={80}
            placeholder="Ekran değişimi"
            testID="tamir-islem"
          />
          {!form.islem.trim() && <IslemOnerileri sec={(islem) => degistir({ islem })} />}
          <KalemTuruSecimi deger={form.tur} sec={turSec} testID="tamir-tur" />
        </Kart>
      </Grup>
      <Grup baslik="Ücret" not={kurNotu(kur, 'Döviz kuru alınamadı.')}>
        <Kart>
          <Alan
            {...alan('ucret')}
            etiket="Ücret (₺)"
            keyboardType="decimal-pad"
            placeholder="2.500"
            testID="tamir-ucret"
          />
          {parca && (
            <Alan
              {...alan('maliyet')}
              etiket="Parça maliyeti (isteğe bağlı)"
              ipucu="Yalnız size görünür; servise eklenince kâr buradan."
              keyboardType="decimal-pad"
              placeholder="1.400"
              testID="tamir-maliyet"
            />
          )}
        </Kart>
      </Grup>
      {fiyat && (
        <Kaldir
          kaldir={() =>
            kaldirma.mutate(undefined, { onSuccess: () => bitir('Fiyat listeden kaldırıldı') })
          }
          yazma={kaldirma}
        />
      )}
    </Sayfa>
  )
}

function IslemOnerileri({ sec }: { sec: (islem: string) => void }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space[2] }}>
      {TAMIR_ISLEM_ONERILERI.map((islem) => (
        <Dugme
          baslik={islem}
          key={islem}
          kucuk
          onPress={() => sec(islem)}
          testID={`tamir-oneri-${islem}`}
          tur="ikincil"
        />
      ))}
    </View>
  )
}

function Kaldir({ kaldir, yazma }: { kaldir: () => void; yazma: Gonderim }) {
  const [soruldu, setSoruldu] = useState(false)
  return soruldu ? (
    <Dugme
      baslik="Evet, listeden kaldır"
      onPress={kaldir}
      testID="tamir-kaldir-onay"
      tur="yikici"
      yazma={yazma}
    />
  ) : (
    <Dugme
      baslik="Listeden kaldır"
      onPress={() => setSoruldu(true)}
      testID="tamir-kaldir"
      tur="sade"
    />
  )
}
