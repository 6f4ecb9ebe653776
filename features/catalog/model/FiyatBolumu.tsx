import { View } from 'react-native'
import { space } from '@/design'
import {
  FIYAT_DURUMU_BASLANGIC,
  fiyatKosulu,
  fmtDate,
  fmtKur,
  fmtTryAralik,
  fmtTryKisa,
  hafizaEtiketi,
  type IkinciElYaniti,
  type MisafirModel,
} from '@/domain'
import type { TelefonYigini, useMisafirIkinciEl } from '@/features/market'
import { Sonuc } from '@/features/pricing'
import { useGit } from '@/shell'
import { Bekleme, Dugme, Kart, Metin, SatirGrubu } from '@/ui'

type Fiyatlar = ReturnType<typeof useMisafirIkinciEl>

interface Props {
  telefon: MisafirModel
  fiyatlar: Fiyatlar
  yigin: TelefonYigini
}

/** What the phone is worth used. */
export function FiyatBolumu({ telefon, fiyatlar, yigin }: Props) {
  return (
    <>
      {yigin.isletme && <AlisSatisOnerisi catalogId={telefon.catalogId} />}
      <Metin role="heading" tur="baslik">
        İkinci el
      </Metin>
      {fiyatlar.data ? (
        <IkinciElKarti telefon={telefon} yanit={fiyatlar.data} />
      ) : (
        <Bekleme okumalar={[fiyatlar]} />
      )}
      {!yigin.isletme && <KendiTelefonu catalogId={telefon.catalogId} yigin={yigin} />}
    </>
  )
}

/** The phone that shops mostly get, so that nobody has to be asked about it. */
const TEMIZ_TELEFON = fiyatKosulu({ ...FIYAT_DURUMU_BASLANGIC, kutu: false })

function AlisSatisOnerisi({ catalogId }: { catalogId: string }) {
  return (
    <>
      <Metin role="heading" tur="baslik">
        Alış ve satış önerisi
      </Metin>
      <Sonuc body={{ catalogId, condition: TEMIZ_TELEFON }} />
      <Metin tur="dipnot">
        Temiz, kutusuz, garantisiz ikinci el için. Durumu değiştirmek için "Fiyat sor".
      </Metin>
    </>
  )
}

function IkinciElKarti({ telefon, yanit }: { telefon: MisafirModel; yanit: IkinciElYaniti }) {
  const hafiza = hafizaEtiketi(telefon.storageGb)
  const satir = yanit.items.find(({ catalogId }) => catalogId === telefon.catalogId)
  if (!satir) {
    return (
      <Kart testID="model-ikinci-yok">
        <Metin tur="ikincil">
          {`${hafiza} için henüz yeterli işlem yok. Aralık, son 30 günde en az 5 satış ve 3 farklı varnocu olunca görünür.`}
        </Metin>
      </Kart>
    )
  }
  const { rate } = yanit
  return (
    <View style={{ gap: space[4] }} testID="model-ikinci">
      <Kart style={{ gap: space[1] }}>
        <Metin tur="dipnot">Varnocuların satış fiyatı · {hafiza}</Metin>
        <Metin sayi testID="model-ikinci-orta" tur="buyuk">
          ~{fmtTryKisa(satir.medianTry)}
        </Metin>
        <Metin tur="dipnot">Çoğu satış {fmtTryAralik(satir.minTry, satir.maxTry)}</Metin>
      </Kart>
      <SatirGrubu
        not="Telefonun durumu, pili ve garantisi fiyatı değiştirir; kesin fiyatı cihazı gören varnocu verir."
        satirlar={[
          {
            baslik: 'Son 30 gün',
            sag: `${satir.nObs} satış · ${satir.nShops} varnocu`,
            simge: 'chart.bar',
          },
          {
            alt: 'Dolar bazında hesaplanır, bugünün kuruyla TL',
            baslik: 'Kur',
            sag: rate ? `${fmtKur(rate.usdTry)}${rate.isFallback ? ' (yedek)' : ''}` : '—',
            simge: 'arrow.triangle.2.circlepath',
          },
          { baslik: 'Son satış', sag: fmtDate(satir.lastAt), simge: 'clock' },
        ]}
      />
    </View>
  )
}

interface KendiProps {
  catalogId: string
  yigin: Extract<TelefonYigini, { isletme: false }>
}

/** What a guest who has this phone, or wants it, can do next. */
function KendiTelefonu({ catalogId, yigin }: KendiProps) {
  const git = useGit()
  const params = { catalogId }
  return (
    <>
      <Dugme
        baslik="Telefonum kaç eder?"
        onPress={() => git({ pathname: yigin.kacEder, params })}
        simge="turkishlirasign.circle"
        testID="model-kac-eder"
      />
      <Dugme
        baslik="Fiyat alarmı kur"
        onPress={() => git({ pathname: yigin.alarm, params })}
        simge="bell"
        testID="model-alarm"
        tur="ikincil"
      />
      <Dugme
        baslik="Telefonlarıma ekle"
        onPress={() => git({ pathname: yigin.telefonum, params })}
        simge="iphone"
        testID="model-telefonum"
        tur="ikincil"
      />
    </>
  )
}
