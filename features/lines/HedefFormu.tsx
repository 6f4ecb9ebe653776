import { View } from 'react-native'
import type { HatHedefleri, HatKatalogu, HatKaydi, HedefGirisi } from '@/domain'
import { Alan, Dugme, Kart, Metin, SatirGrubu, Secim, useUsteGetir } from '@/ui'
import { hedefKonusu, kimin } from './HedefKartlari'

interface Props {
  veri: HatHedefleri
  /** With the open operators and kinds only. */
  katalog: HatKatalogu
  form: HedefGirisi
  hata?: string
  /** How often a listed target was taken back into the form. */
  alinan: number
  degistir: (degisen: Partial<HedefGirisi>) => void
  ekle: () => void
}

const OLCULER = [
  { id: 'qty', ad: 'Adet', testID: 'hat-hedef-adet' },
  { id: 'try', ad: 'Prim (TL)', testID: 'hat-hedef-tl' },
] as const

/** A target on its way into the month's list. */
export function HedefFormu({ veri, katalog, form, hata, alinan, degistir, ekle }: Props) {
  const { members = [] } = veri
  const adetle = form.metric === 'qty'
  const yer = useUsteGetir(true, alinan)
  const kisiler = [null, ...members.map(({ userId }) => userId)]
  return (
    <>
      <SatirGrubu
        baslik="Kime"
        satirlar={kisiler.map((userId, sira) => ({
          baslik: kimin(veri, { userId }) ?? 'Personel',
          onPress: () => degistir({ userId }),
          secili: userId === form.userId,
          testID: `hat-hedef-kime-${sira}`,
        }))}
      />
      <Secim
        deger={form.metric}
        etiket="Ölçüt"
        sec={(metric) => degistir({ metric })}
        secenekler={OLCULER}
      />
      {adetle ? (
        <>
          <KonuSecimi
            baslik="Operatör"
            deger={form.operatorId}
            hepsi="Bütün operatörler"
            kayitlar={katalog.operators}
            sec={(operatorId) => degistir({ operatorId })}
            testID="hat-hedef-op"
          />
          <KonuSecimi
            baslik="İşlem"
            deger={form.kindId}
            hepsi="Bütün işlemler"
            kayitlar={katalog.kinds}
            sec={(kindId) => degistir({ kindId })}
            testID="hat-hedef-tur"
          />
        </>
      ) : (
        <Metin tur="ikincil">
          Dükkân hedefinde dükkân primi, kişi hedefinde o kişinin payı sayılır.
        </Metin>
      )}
      <View ref={yer}>
        <Kart>
          <Alan
            etiket={adetle ? 'Hedef (adet)' : 'Hedef (TL)'}
            hata={hata}
            ipucu={`${kimin(veri, form) ?? 'Personel'} · ${hedefKonusu(katalog, form)}`}
            keyboardType={adetle ? 'number-pad' : 'decimal-pad'}
            onChangeText={(goal) => degistir({ goal })}
            onSubmitEditing={ekle}
            placeholder="0"
            testID="hat-hedef-deger"
            value={form.goal}
          />
          <Dugme
            baslik="Listeye ekle"
            onPress={ekle}
            simge="plus.circle"
            testID="hat-hedef-ekle"
            tur="ikincil"
          />
        </Kart>
      </View>
    </>
  )
}

interface KonuProps {
  baslik: string
  /** The row for all of them. */
  hepsi: string
  kayitlar: readonly HatKaydi[]
  deger: string | null
  sec: (id: string | null) => void
  testID: string
}

function KonuSecimi({ baslik, hepsi, kayitlar, deger, sec, testID }: KonuProps) {
  const secenekler = [{ id: null, name: hepsi }, ...kayitlar]
  return (
    <SatirGrubu
      baslik={baslik}
      satirlar={secenekler.map(({ id, name }, sira) => ({
        baslik: name,
        onPress: () => sec(id),
        secili: id === deger,
        testID: `${testID}-${sira}`,
      }))}
    />
  )
}
