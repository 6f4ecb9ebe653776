import { StyleSheet, View } from 'react-native'
import { space } from '@/design'
import {
  ayrilmaz,
  fmtTry,
  MUTABAKAT_ETIKET,
  type MutabakatDurumu,
  type MutabakatKaydi,
  mutabakat,
  odemeMetni,
  type TlTutar,
} from '@/domain'
import type { Nobet } from '@/features/records'
import { Dugme, type DurumTonu, FormSiniri, Metin, Rozet, RozetliBaslik, useTema } from '@/ui'
import { AradaKayit, type KaydedilenOdeme, OdemeFormu } from './OdemeFormu'
import type { OdemeTarafi } from './odemeYaz'

interface Props {
  ad: string
  taraf: OdemeTarafi
  ay: string
  beklenen: TlTutar
  gelen: TlTutar
  kayitlar: readonly MutabakatKaydi[]
  /** How many of the operator's sales have no amounts yet. */
  tutarsiz?: number
  /** Staff only read theirs. */
  duzenlenir: boolean
  acik: boolean
  nobet: Nobet
  formAc: () => void
  formKapat: (kaydedilen?: KaydedilenOdeme) => void
  /** The payment that has just been saved here. */
  kaydedilen: KaydedilenOdeme | undefined
  son: boolean
  testID: string
}

const TONLAR: Readonly<Record<MutabakatDurumu, DurumTonu>> = {
  yok: 'neutral',
  bekliyor: 'warning',
  eksik: 'danger',
  tam: 'success',
  fazla: 'warning',
}

/** What one side should have got for a month, and each payment. */
export function MutabakatKalemi(props: Props) {
  const { ad, taraf, beklenen, gelen, kayitlar, tutarsiz = 0, duzenlenir, acik, testID } = props
  const { renk } = useTema()
  const { durum, fark } = mutabakat(beklenen, gelen, kayitlar.length)
  const operatorun = 'operatorId' in taraf
  const ekle = operatorun ? 'Yatan ekle' : 'Ödeme ekle'
  const yeniler = kayitlar.filter(({ id }) => props.kaydedilen?.gorulenler.includes(id) === false)
  return (
    <View
      style={[KALEM, !props.son && { borderBottomWidth: CIZGI, borderColor: renk.separator }]}
      testID={testID}
    >
      <RozetliBaslik>
        <Metin style={{ flexShrink: 1 }} tur="baslik">
          {ad}
        </Metin>
        <Rozet ton={TONLAR[durum]}>{MUTABAKAT_ETIKET[durum]}</Rozet>
      </RozetliBaslik>
      <Metin sayi tur="ikincil">
        {operatorun
          ? `Beklenen ${tutar(beklenen)} · Yatan ${tutar(gelen)}`
          : `Hak edilen ${tutar(beklenen)} · Ödenen ${tutar(gelen)}`}
      </Metin>
      {durum !== 'yok' && (
        <Metin sayi testID={`${testID}-fark`} tur="ikincil">
          {`Fark ${fmtTry(fark)}`}
        </Metin>
      )}
      {tutarsiz > 0 && (
        <Metin tur="dipnot">
          {`${tutarsiz} satışın tutarı yok; prim tablosu doldurulunca beklenen artar.`}
        </Metin>
      )}
      {kayitlar.map((kayit) => (
        <Metin key={kayit.id} sayi tur="dipnot">
          {odemeMetni(kayit)}
        </Metin>
      ))}
      {yeniler.length > 1 && (
        <AradaKayit
          kayitlar={yeniler}
          neYapmali="Aynı para iki kez girildiyse fazlasını düzeltmeyle düşün."
        />
      )}
      {acik ? (
        <FormSiniri>
          <OdemeFormu
            ad={ad}
            ay={props.ay}
            kapat={props.formKapat}
            kayitlar={kayitlar}
            nobet={props.nobet}
            taraf={taraf}
          />
        </FormSiniri>
      ) : (
        duzenlenir && (
          <Dugme
            baslik={ekle}
            etiket={`${ekle}, ${ad}`}
            onPress={props.formAc}
            simge="plus.circle"
            testID={`${testID}-ekle`}
            tur="ikincil"
          />
        )
      )}
    </View>
  )
}

const tutar = (deger: TlTutar) => ayrilmaz(fmtTry(deger))

const CIZGI = StyleSheet.hairlineWidth
const KALEM = { gap: space[2], padding: space[4] } as const
