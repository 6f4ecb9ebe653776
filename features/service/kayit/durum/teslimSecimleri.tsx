import { View } from 'react-native'
import { type DurumFormu, GARANTI_SECENEKLERI } from '@/domain'
import { OdemeSecimi } from '@/features/records'
import { AdliSecim, Metin } from '@/ui'

type Props<Alan extends keyof DurumFormu> = {
  deger: DurumFormu[Alan]
  sec: (deger: DurumFormu[Alan]) => void
}

const GARANTILER = GARANTI_SECENEKLERI.map((gun) => ({
  id: String(gun),
  ad: gun ? `${gun} gün` : 'Yok',
  testID: `teslim-garanti-${gun}`,
}))

export function GarantiSecimi({ deger, sec }: Props<'garanti'>) {
  return (
    <View style={ARALIK}>
      <AdliSecim
        deger={String(deger)}
        etiket="Garanti"
        sec={(secilen) => sec(GARANTI_SECENEKLERI.find((gun) => String(gun) === secilen) ?? 0)}
        secenekler={GARANTILER}
      />
      <Metin tur="dipnot">
        Bitiş teslimden sayılır; müşteri uygulamada görür. Garanti dönüşü bu kayda bağlanır.
      </Metin>
    </View>
  )
}

export function TeslimOdemesi({ deger, sec }: Props<'odeme'>) {
  return (
    <View style={ARALIK}>
      <OdemeSecimi adli deger={deger} havale="Havale" sec={sec} testID="teslim-yol" yok="İşleme" />
      <Metin tur="dipnot">
        Son ücret kasaya giriş olarak işlenir; ikinci kez işlenmez. "İşleme" seçerseniz kasaya
        yazılmaz.
      </Metin>
    </View>
  )
}

const ARALIK = { gap: 6 }
