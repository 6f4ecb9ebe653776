import { View } from 'react-native'
import { type DurumFormu, fmtTry, GARANTI_SECENEKLERI, type TlTutar } from '@/domain'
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

/** `ucret` is undefined while what is typed can't be read. */
export function TeslimOdemesi({
  deger,
  sec,
  ucret,
}: Props<'odeme'> & { ucret: TlTutar | null | undefined }) {
  return (
    <View style={ARALIK}>
      <OdemeSecimi adli deger={deger} havale="Havale" sec={sec} testID="teslim-yol" yok="İşleme" />
      <Metin testID="teslim-kasaya" tur="dipnot">
        {ucret === undefined || Number(ucret) > 0
          ? `Son ücret${ucret ? ` ${fmtTry(ucret)}` : ''} kasaya giriş olarak işlenir; ikinci kez işlenmez. "İşleme" seçerseniz kasaya yazılmaz.`
          : 'Ücret yok; kasaya bir şey yazılmaz.'}
      </Metin>
    </View>
  )
}

const ARALIK = { gap: 6 }
