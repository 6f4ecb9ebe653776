import { View } from 'react-native'
import { space } from '@/design'
import {
  type FiyatTeklifi,
  fmtAn,
  SERVIS_KARAR_METNI,
  SERVIS_UCRETSIZ_SORU,
  servisMusteriMetni,
  type TamirdekiKayit,
} from '@/domain'
import { Kart, Metin, useBuyukYazi } from '@/ui'
import { DurumRozeti } from '../DurumRozeti'

type Anlar = Pick<TamirdekiKayit, 'promisedAt' | 'deliveredAt' | 'updatedAt'>

type Props = Anlar & {
  status: TamirdekiKayit['status']
  dukkan: string
  /** The phone's name, for who may know it. */
  baslik?: string
  /** The answer to the price that the status asks about. */
  teklif?: FiyatTeklifi
}

/** Where a repair stands, in the customer's words. */
export function DurumKarti({ status, baslik, dukkan, teklif, ...anlar }: Props) {
  const altAlta = useBuyukYazi()
  const kararVerildi = teklif?.approval?.valid
  const durum = kararVerildi
    ? SERVIS_KARAR_METNI
    : teklif?.quote?.totalTry === null
      ? SERVIS_UCRETSIZ_SORU
      : servisMusteriMetni(status)
  return (
    <Kart testID="servis-durum-karti">
      <View style={altAlta ? { gap: space[1] } : YAN_YANA}>
        <Metin style={{ flex: altAlta ? undefined : 1 }} testID="servis-dukkan" tur="dipnot">
          {dukkan}
        </Metin>
        {!kararVerildi && <DurumRozeti status={status} testID="servis-durum-rozet" />}
      </View>
      {baslik && <Metin tur="ikincil">{baslik}</Metin>}
      <View style={{ gap: space[1] }}>
        <Metin role="heading" testID="servis-durum-baslik" tur="buyuk">
          {durum.baslik}
        </Metin>
        <Metin>{durum.metin}</Metin>
      </View>
      <Metin tur="dipnot">{anMetni(anlar)}</Metin>
    </Kart>
  )
}

function anMetni({ deliveredAt, promisedAt, updatedAt }: Anlar): string {
  if (deliveredAt) return `Teslim ${fmtAn(deliveredAt)}`
  if (promisedAt) return `Söz verilen teslim ${fmtAn(promisedAt)}`
  return `Son güncelleme ${fmtAn(updatedAt)}`
}

const YAN_YANA = { alignItems: 'center', flexDirection: 'row', gap: space[2] } as const
