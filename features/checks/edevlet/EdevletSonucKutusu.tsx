import { use, useEffect, useRef, useState } from 'react'
import { type TextInputInstance, View } from 'react-native'
import { type SimgeAdi, space } from '@/design'
import { EDEVLET_IMEI_URL, type EdevletKodu, edevletKodTemizle, type Registration } from '@/domain'
import { Disari } from '@/features/keys'
import { panoyaYaz } from '@/platform/pano'
import { Dugme, type DurumTonu, Metin, Uyari, Yukleniyor } from '@/ui'
import { GuvenlikKodu } from '../GuvenlikKodu'
import { KopyalaDugmesi } from '../KopyalaDugmesi'
import { edevletAlinamadi, edevletHataMetni } from './edevletMetni'
import { KodOdagi } from './KodOdagi'
import type { Edevlet } from './useEdevlet'

type Props = {
  s: Edevlet
  /** Whose answer belongs here. */
  imei: string
  /** Before every test id. */
  on: string
}

/** What e-Devlet says about a phone, or what to do to hear it. */
export function EdevletSonucKutusu({ s, imei, on }: Props) {
  if (s.imei !== imei) return null
  if (s.isPending) {
    return (
      <View style={{ alignItems: 'center' }} testID={`${on}edevlet-bekle`}>
        <Yukleniyor />
        <Metin style={{ textAlign: 'center' }} tur="ikincil">
          e-Devlet'e soruluyor…
        </Metin>
      </View>
    )
  }
  const kod = s.data?.kod
  if (kod) return <KodKutusu imei={imei} key={s.data?.an} kod={kod} on={on} s={s} />
  if (edevletAlinamadi(s) || !s.data?.metin) return <Alinamadi imei={imei} on={on} s={s} />
  const { oneri, metin, ham } = s.data
  return (
    <View style={{ gap: space[2] }}>
      <Uyari
        baslik="e-Devlet yanıtı"
        cevap
        {...(oneri ? GORUNUMLER[oneri] : OLAGAN)}
        testID={`${on}edevlet-sonuc-${oneri ?? 'bilinmiyor'}`}
      >
        {metin}
      </Uyari>
      <Kopyala ham={ham} on={on} />
    </View>
  )
}

type Gorunum = { ton: DurumTonu; simge: SimgeAdi }

const OLAGAN: Gorunum = { ton: 'neutral', simge: 'info.circle' }
const DIKKAT: Gorunum = { ton: 'warning', simge: 'info.circle' }

const GORUNUMLER: Record<Registration, Gorunum> = {
  import_registered: OLAGAN,
  passport_registered: OLAGAN,
  unregistered: DIKKAT,
  closed_lost_stolen: { ton: 'danger', simge: 'exclamationmark.triangle' },
  other: DIKKAT,
}

function Alinamadi({ s, imei, on }: Props) {
  return (
    <View style={{ gap: space[2] }}>
      <Uyari
        baslik="e-Devlet sonucu alınamadı"
        cevap
        simge="exclamationmark.triangle"
        testID={`${on}edevlet-hata`}
        ton="warning"
      >
        {edevletHataMetni(s)}
      </Uyari>
      <Dugme
        baslik="Yeniden dene"
        onPress={() => s.mutate(imei)}
        simge="arrow.clockwise"
        testID={`${on}edevlet-yeniden`}
        tur="sade"
      />
      <Dugme
        baslik="Telefonun tarayıcısında aç"
        onPress={() => edevletDisarida(imei)}
        simge="safari"
        testID={`${on}edevlet-ac`}
        tur="sade"
      />
      {s.data?.ham && <Kopyala ham={s.data.ham} on={on} />}
    </View>
  )
}

function Kopyala({ ham, on }: { ham: string; on: string }) {
  return (
    <KopyalaDugmesi
      baslik="e-Devlet yanıtını kopyala"
      sayfa={ham}
      testID={`${on}edevlet-kopyala`}
    />
  )
}

/** The portal's own page, with the IMEI ready to be pasted. */
export async function edevletDisarida(imei: string): Promise<void> {
  await panoyaYaz(imei)
  await Disari.tarayici(EDEVLET_IMEI_URL, { form: true })
}

function KodKutusu({ s, imei, on, kod }: Props & { kod: EdevletKodu }) {
  const [yazilan, setYazilan] = useState('')
  const gecerli = edevletKodTemizle(yazilan)
  const alan = useRef<TextInputInstance>(null)
  const arandi = use(KodOdagi)
  const oncekiSayi = useRef(arandi)
  useEffect(() => {
    if (arandi > oncekiSayi.current) alan.current?.focus()
    oncekiSayi.current = arandi
  }, [arandi])
  return (
    <View style={{ gap: space[3] }}>
      {kod.yanlis ? (
        <Uyari
          baslik="Kod kabul edilmedi"
          cevap
          simge="exclamationmark.triangle"
          testID={`${on}edevlet-kod-uyari`}
          ton="warning"
        >
          Yeni resimdeki kodu yazın.
        </Uyari>
      ) : (
        <Uyari
          baslik="e-Devlet güvenlik kodu istiyor"
          cevap
          testID={`${on}edevlet-kod-uyari`}
          ton="neutral"
        >
          Sık sorguda e-Devlet resimdeki kodu ister. Kodu yazıp Sorgula'ya basın; sonuç buraya gelir
          ve işaretlenir.
        </Uyari>
      )}
      <GuvenlikKodu
        alan={alan}
        alanID={`${on}edevlet-kod`}
        dugme={{ baslik: "e-Devlet'te sorgula", devreDisi: !gecerli }}
        gonder={() => gecerli && s.kodla(imei, kod.token, gecerli)}
        kod={yazilan}
        kodDegisti={setYazilan}
        onEk={`${on}edevlet-kod`}
        resim={kod.resim}
        resimAdi="e-Devlet güvenlik resmi"
        yenile={() => s.mutate(imei)}
      />
    </View>
  )
}
