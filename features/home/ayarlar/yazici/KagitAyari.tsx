import { View } from 'react-native'
import { space } from '@/design'
import { FIS_SUTUN, type YaziciAyari } from '@/domain'
import { AcKapa, Dugme, Grup, Metin, Satir, Secim, useEnYeni } from '@/ui'

type Props = { ayar: YaziciAyari; degistir: (ayar: YaziciAyari) => void }

/** What printers do differently. */
export function KagitAyari({ ayar, degistir }: Props) {
  const { genislik, kodSayfasi, kes } = ayar
  return (
    <Grup
      baslik="Kağıt ve harfler"
      not="Türkçe harfler bozuk çıkarsa kod sayfası numarasını değiştirip deneme fişi basın; olmazsa “Harfsiz” seçin (ş → s)."
    >
      <View style={{ gap: space[3], padding: space[4], paddingBottom: space[2] }}>
        <Secim
          deger={`${genislik}`}
          etiket="Kağıt genişliği"
          sec={(secilen) => degistir({ ...ayar, genislik: secilen === '80' ? 80 : 58 })}
          secenekler={GENISLIKLER}
        />
        <Secim
          deger={kodSayfasi}
          etiket="Türkçe harfler"
          sec={(secilen) => degistir({ ...ayar, kodSayfasi: secilen })}
          secenekler={HARFLER}
        />
      </View>
      {kodSayfasi === 'cp857' && <KodSayfasiNo ayar={ayar} degistir={degistir} />}
      <Satir
        baslik="Fiş sonunda kağıdı kes"
        sag={
          <AcKapa
            acik={kes}
            degistir={(acik) => degistir({ ...ayar, kes: acik })}
            etiket="Fiş sonunda kağıdı kes"
            testID="yazici-kes"
          />
        }
        son
      />
    </Grup>
  )
}

const GENISLIKLER = ([58, 80] as const).map((mm) => ({
  id: `${mm}` as const,
  ad: `${mm} mm (${FIS_SUTUN[mm]} harf)`,
  testID: `yazici-${mm}`,
}))

const HARFLER = [
  { id: 'cp857', ad: 'Türkçe (CP857)', testID: 'yazici-cp857' },
  { id: 'harfsiz', ad: 'Harfsiz', testID: 'yazici-harfsiz' },
] as const

const EN_BUYUK = 255

function KodSayfasiNo({ ayar, degistir }: Props) {
  const no = ayar.kodSayfasiNo
  const sec = useEnYeni(no, (yeni) => degistir({ ...ayar, kodSayfasiNo: yeni }))
  return (
    <Satir
      alt="Çoğu yazıcıda 13"
      baslik="Kod sayfası numarası"
      sag={
        <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[3] }}>
          <Dugme
            baslik="Azalt"
            hizli
            kucuk
            onPress={() => sec((onceki) => Math.max(0, onceki - 1))}
            simge="minus"
            testID="yazici-kod-azalt"
            tur="sade"
          />
          <Metin sayi testID="yazici-kod">
            {no}
          </Metin>
          <Dugme
            baslik="Artır"
            hizli
            kucuk
            onPress={() => sec((onceki) => Math.min(EN_BUYUK, onceki + 1))}
            simge="plus"
            testID="yazici-kod-artir"
            tur="sade"
          />
        </View>
      }
    />
  )
}
