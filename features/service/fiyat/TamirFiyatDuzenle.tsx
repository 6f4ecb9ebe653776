import { useLocalSearchParams, useRouter } from 'expo-router'
import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  BOS_TAMIR_FIYAT_FORMU,
  KALEM_TURLERI,
  KALEM_TURU_ADI,
  TAMIR_ISLEM_ONERILERI,
  type TamirFiyatFormu,
  tamirFiyatDenetle,
  tamirFiyatFormu,
} from '@/domain'
import { useKur } from '@/features/records'
import {
  Alan,
  Bekleme,
  Bos,
  Dugme,
  duyur,
  FormHatasi,
  Grup,
  Kart,
  Sayfa,
  Secim,
  useAlanSirasi,
  useFormHatalari,
} from '@/ui'
import { useFiyatKaldir, useFiyatYaz, useTamirListesi } from './sorgular'

/** Writes a price of the shop's list, or changes one. */
export function TamirFiyatDuzenle() {
  const { id } = useLocalSearchParams<{ id?: string }>()
  const liste = useTamirListesi(id !== undefined)
  if (id === undefined) return <FiyatFormu baslangic={BOS_TAMIR_FIYAT_FORMU} />

  const fiyat = liste.data?.find((biri) => biri.id === id)
  if (fiyat) return <FiyatFormu baslangic={tamirFiyatFormu(fiyat)} fiyatId={id} />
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

/** The text fields from top to bottom. */
const YAZI_ALANLARI = ['model', 'islem', 'ucret', 'maliyet'] as const
type YaziAlani = (typeof YAZI_ALANLARI)[number]

/** Errors bear the server's names. */
const HATA_ADLARI = {
  model: 'model',
  islem: 'work',
  ucret: 'priceTry',
  maliyet: 'costTry',
} as const satisfies Record<YaziAlani, string>

const TURLER = KALEM_TURLERI.map((id) => ({
  id,
  ad: KALEM_TURU_ADI[id],
  testID: `tamir-tur-${id}`,
}))

type FormProps = { baslangic: TamirFiyatFormu; fiyatId?: string }

function FiyatFormu({ baslangic, fiyatId }: FormProps) {
  const router = useRouter()
  const kur = useKur()
  const [form, setForm] = useState(baslangic)
  const yazma = useFiyatYaz(fiyatId)
  const kaldirma = useFiyatKaldir(fiyatId ?? '')
  const hatalar = useFormHatalari<string>([...Object.values(HATA_ADLARI), 'usdTry'], yazma.error)
  const parca = form.tur === 'parca'
  const sira = useAlanSirasi(parca ? 4 : 3, kaydet)

  function degistir(degisen: Partial<TamirFiyatFormu>) {
    setForm((onceki) => ({ ...onceki, ...degisen }))
  }
  const alan = (ad: YaziAlani) => ({
    ...sira.alan(YAZI_ALANLARI.indexOf(ad)),
    hata: hatalar.hatasi(HATA_ADLARI[ad]),
    onChangeText(yazilan: string) {
      degistir({ [ad]: yazilan })
      hatalar.degisti(HATA_ADLARI[ad], ...(ad === 'ucret' ? ['usdTry'] : []))
    },
    value: form[ad],
  })

  function kaydet() {
    const denetim = tamirFiyatDenetle(form, kur.data?.usdTry ?? null)
    if (denetim.ok) {
      hatalar.goster({})
      yazma.mutate(denetim.govde, { onSuccess: () => bitir('Fiyat kaydedildi') })
      return
    }
    const bulunan = YAZI_ALANLARI.map((ad) => [HATA_ADLARI[ad], denetim.hatalar[ad]])
    hatalar.goster(Object.fromEntries(bulunan))
    sira.odaklan(YAZI_ALANLARI.findIndex((ad) => denetim.hatalar[ad]))
  }
  function bitir(sonuc: string) {
    duyur(sonuc)
    router.back()
  }

  return (
    <Sayfa
      alt={
        <>
          <FormHatasi hata={hatalar.formHatasi ?? kaldirma.error} />
          <Dugme
            baslik="Kaydet"
            devreDisi={kur.isPending}
            mesgul={yazma.isPending}
            onPress={kaydet}
            simge="checkmark"
            testID="tamir-kaydet"
          />
        </>
      }
    >
      <Grup baslik="Tamir" not="Model boşsa her model için geçerli (ör. yazılım yükleme).">
        <Kart>
          <Alan
            {...alan('model')}
            autoCorrect={false}
            autoFocus={!fiyatId}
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
          {!form.islem.trim() && (
            <IslemOnerileri
              sec={(islem) => {
                degistir({ islem })
                hatalar.degisti(HATA_ADLARI.islem)
              }}
            />
          )}
          <Secim
            deger={form.tur}
            etiket="Tür"
            sec={(tur) => degistir(tur === 'iscilik' ? { tur, maliyet: '' } : { tur })}
            secenekler={TURLER}
          />
        </Kart>
      </Grup>
      <Grup baslik="Ücret" not={kurNotu(kur)}>
        <Kart>
          <Alan
            {...alan('ucret')}
            etiket="Ücret (₺)"
            hata={hatalar.hatasi('priceTry') ?? hatalar.hatasi('usdTry')}
            keyboardType="decimal-pad"
            maxLength={20}
            placeholder="2.500"
            testID="tamir-ucret"
          />
          {parca && (
            <Alan
              {...alan('maliyet')}
              etiket="Parça maliyeti (isteğe bağlı)"
              ipucu="Yalnız size görünür; servise eklenince kâr buradan."
              keyboardType="decimal-pad"
              maxLength={20}
              placeholder="1.400"
              testID="tamir-maliyet"
            />
          )}
        </Kart>
      </Grup>
      {fiyatId && (
        <Kaldir
          kaldir={() =>
            kaldirma.mutate(undefined, { onSuccess: () => bitir('Fiyat listeden kaldırıldı') })
          }
          mesgul={kaldirma.isPending}
        />
      )}
    </Sayfa>
  )
}

function kurNotu({ data, isPending }: Pick<ReturnType<typeof useKur>, 'data' | 'isPending'>) {
  if (data) return `Kur ${data.usdTry.replace('.', ',')} ile saklanır.`
  return isPending ? 'Kur alınıyor' : 'Döviz kuru alınamadı.'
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

function Kaldir({ kaldir, mesgul }: { kaldir: () => void; mesgul: boolean }) {
  const [soruldu, setSoruldu] = useState(false)
  return soruldu ? (
    <Dugme
      baslik="Evet, listeden kaldır"
      mesgul={mesgul}
      onPress={kaldir}
      testID="tamir-kaldir-onay"
      tur="yikici"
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
