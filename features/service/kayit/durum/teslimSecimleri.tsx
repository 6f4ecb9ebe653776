import { View } from 'react-native'
import { type DurumFormu, GARANTI_SECENEKLERI } from '@/domain'
import { Metin } from '@/ui'
import { AdliSecim } from '../../AdliSecim'
import { odemeSecenekleri } from '../odeme'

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

const ODEMELER = [
  ...odemeSecenekleri('teslim-yol'),
  { id: 'yok', ad: 'İşleme', testID: 'teslim-yol-yok' },
] as const

export function OdemeSecimi({ deger, sec }: Props<'odeme'>) {
  return (
    <View style={ARALIK}>
      <AdliSecim deger={deger} etiket="Ödeme" sec={sec} secenekler={ODEMELER} />
      <Metin tur="dipnot">
        Son ücret kasaya giriş olarak işlenir; ikinci kez işlenmez. "İşleme" seçerseniz kasaya
        yazılmaz.
      </Metin>
    </View>
  )
}

const ARALIK = { gap: 6 }
