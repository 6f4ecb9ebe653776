import { useRouter } from 'expo-router'
import { useState } from 'react'
import { View } from 'react-native'
import {
  ALARM_SINIRI,
  type AlarmKosulu,
  alarmOzeti,
  fmtTryKisa,
  hafizaEtiketi,
  type MisafirModel,
  modelAnahtari,
  TAM_LIRA_HATASI,
  type TlTutar,
  tamLiraMi,
  tamLiraYazisi,
} from '@/domain'
import { modelSayfasi, telefonYigini, useMisafirIkinciEl, useMisafirSifir } from '@/features/market'
import { useGit } from '@/shell'
import {
  Alan,
  Bekleme,
  Dugme,
  FormHatasi,
  Kart,
  Metin,
  SatirGrubu,
  Secim,
  Uyari,
  useBildirimSozu,
} from '@/ui'
import { useAlarmIslemleri } from './sorgular'

const TURLER = [
  { id: 'new_below', ad: 'Sıfır fiyatı inerse', testID: 'alarm-tur-sifir' },
  { id: 'used_change', ad: 'İkinci el değişirse', testID: 'alarm-tur-ikinci' },
] as const

const YUZDELER = ['5', '10', '15', '20', '25'].map((id) => ({
  id,
  ad: `%${id}`,
  testID: `alarm-yuzde-${id}`,
}))

/** The tab that the phone was looked at in. */
export type AlarmYolu = '/fiyatlar/alarm' | '/telefonlar/alarm'

export function AlarmFormu({ telefon, yol }: { telefon: MisafirModel; yol: AlarmYolu }) {
  const git = useGit()
  const enUcuz = useEnUcuzSifir(telefon)
  const [secilen, setTur] = useState<AlarmKosulu['kind']>()
  // Nobody sells an old model as new any more: that alarm would never come.
  const tur = secilen ?? (enUcuz === null ? 'used_change' : 'new_below')
  const [tutar, setTutar] = useState('')
  const [tutarHatasi, setTutarHatasi] = useState<string>()
  const [yuzde, setYuzde] = useState('10')
  const ikinciEl = useMisafirIkinciEl()
  const { kur } = useAlarmIslemleri()
  const satis = ikinciEl.data?.items.find(({ catalogId }) => catalogId === telefon.catalogId)

  function alarmiKur() {
    if (tur === 'used_change') {
      return kur.mutate({ telefon, kosul: { kind: tur, changePct: Number(yuzde) } })
    }
    const tamam = tamLiraMi(tutar)
    setTutarHatasi(tamam ? undefined : TAM_LIRA_HATASI)
    if (tamam) kur.mutate({ telefon, kosul: { kind: tur, targetTry: tutar } })
  }

  if (kur.isSuccess) return <AlarmKuruldu {...kur.variables} yol={yol} />
  return (
    <>
      <View>
        <Metin role="heading" testID="alarm-model" tur="baslik">
          {telefon.brand} {telefon.model}
        </Metin>
        <Metin tur="ikincil">{hafizaEtiketi(telefon.storageGb)}</Metin>
      </View>
      <Secim deger={tur} etiket="Ne zaman haber verelim?" sec={setTur} secenekler={TURLER} />
      {tur === 'new_below' ? (
        <SifirEsigi
          deger={tutar}
          degistir={(yeni) => {
            setTutar(yeni)
            setTutarHatasi(undefined)
          }}
          hata={tutarHatasi}
          enUcuz={enUcuz}
          kur={alarmiKur}
        />
      ) : ikinciEl.data ? (
        <IkinciElEsigi satisTry={satis?.medianTry} sec={setYuzde} yuzde={yuzde} />
      ) : (
        <Bekleme okumalar={[ikinciEl]} />
      )}
      <FormHatasi hata={kur.error} />
      <Dugme
        baslik="Alarmı kur"
        devreDisi={tur === 'used_change' && !satis}
        yazma={kur}
        onPress={alarmiKur}
        simge="bell"
        testID="alarm-kur"
      />
      <SatirGrubu
        not={`Haber en çok 24 saatte bir gelir. En çok ${ALARM_SINIRI} alarm kurabilirsiniz; Hesabım → Fiyat alarmlarım'dan silersiniz.`}
        satirlar={[
          {
            baslik: 'Fiyat alarmlarım',
            onPress: () => git('/hesabim/alarmlar'),
            simge: 'list.bullet',
          },
        ]}
      />
    </>
  )
}

/** What it costs as new, from whoever sells it cheapest; null where nobody does. */
function useEnUcuzSifir(telefon: MisafirModel): TlTutar | null | undefined {
  const { data } = useMisafirSifir()
  const satir = data?.modelle
    .get(modelAnahtari(telefon))
    ?.ozet.find(({ storageGb }) => storageGb === telefon.storageGb)
  return data && (satir?.priceTry ?? null)
}

type SifirProps = {
  enUcuz: TlTutar | null | undefined
  deger: string
  degistir: (tutar: string) => void
  hata: string | undefined
  kur: () => void
}

function SifirEsigi({ enUcuz, deger, degistir, hata, kur }: SifirProps) {
  return (
    <Kart>
      <Alan
        etiket="Sıfır fiyatı bu tutarın altına inerse (₺)"
        hata={hata}
        ipucu={
          enUcuz
            ? `Şu an en ucuz: ${fmtTryKisa(enUcuz)}`
            : enUcuz === null
              ? 'Şu an güncel sıfır fiyatı yok; görülünce bakarız.'
              : undefined
        }
        keyboardType="number-pad"
        onChangeText={(yazilan) => degistir(tamLiraYazisi(yazilan))}
        onSubmitEditing={kur}
        placeholder="45000"
        testID="alarm-esik"
        value={deger}
      />
    </Kart>
  )
}

type IkinciElProps = {
  /** None while too few have been sold. */
  satisTry: string | undefined
  yuzde: string
  sec: (yuzde: string) => void
}

function IkinciElEsigi({ satisTry, yuzde, sec }: IkinciElProps) {
  if (!satisTry) {
    return (
      <Kart testID="alarm-ikinci-yok">
        <Metin tur="ikincil">
          Bu telefon için henüz yeterli ikinci el satışı yok; ikinci el alarmı kurulamaz.
        </Metin>
      </Kart>
    )
  }
  return (
    <>
      <Secim deger={yuzde} etiket="Ne kadar değişirse?" sec={sec} secenekler={YUZDELER} />
      <Kart>
        <Metin tur="ikincil">
          {`Varnocuların satış fiyatı şu an ~${fmtTryKisa(satisTry)}. Bu değerden %${yuzde} yukarı ya da aşağı gidince haber veririz.`}
        </Metin>
      </Kart>
    </>
  )
}

type KurulduProps = { telefon: MisafirModel; kosul: AlarmKosulu; yol: AlarmYolu }

function AlarmKuruldu({ telefon, kosul, yol }: KurulduProps) {
  const git = useGit()
  const router = useRouter()
  const { brand, model, storageGb } = telefon
  const ad = `${brand} ${model} ${hafizaEtiketi(storageGb)}`
  const soz = useBildirimSozu(`${ad}: ${alarmOzeti(kosul)}, bildirimle haber veririz.`, {
    duruyor: true,
    sozsuz: `${ad} artık Fiyat alarmlarım'da.`,
  })
  // Whoever signed in on the way here has no phone page beneath this one.
  const telefonaDon = () =>
    router.dismissTo(modelSayfasi(telefonYigini(yol), telefon, { gb: storageGb }))
  return (
    <>
      <Uyari baslik="Alarm kuruldu" simge="bell" testID="alarm-kuruldu" ton="success">
        {soz}
      </Uyari>
      <Dugme
        baslik="Fiyat alarmlarım"
        onPress={() => git('/hesabim/alarmlar')}
        testID="alarm-listeye"
      />
      <Dugme baslik="Telefona dön" onPress={telefonaDon} tur="ikincil" />
    </>
  )
}
