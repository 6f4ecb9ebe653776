import { View } from 'react-native'
import { space } from '@/design'
import {
  type DurumTonu,
  fmtAn,
  fmtDate,
  musteriOnayiEtiketi,
  type ServisKaydi,
  servisKoduMetni,
} from '@/domain'
import { Kart, Metin, Uyari } from '@/ui'
import { DurumRozeti } from '../DurumRozeti'
import type { AcilanServis } from '../sorgular'

/** Which phone it is, and where it stands. */
export function Kunye({ kayit }: { kayit: AcilanServis }) {
  const { no, deviceLabel, status, code, createdAt } = kayit
  const disServis = disServisMetni(kayit)
  return (
    <Kart style={{ gap: space[1] }}>
      <View style={UST}>
        <Metin role="heading" style={CIHAZ} testID="servis-cihaz" tur="baslik">
          {no} · {deviceLabel}
        </Metin>
        <DurumRozeti status={status} testID="servis-durum" />
      </View>
      <Metin testID="servis-kod" tur="ikincil">
        Takip kodu {servisKoduMetni(code)}
      </Metin>
      <Metin tur="dipnot">Açıldı {fmtAn(createdAt)}</Metin>
      {disServis && (
        <Metin testID="servis-dis" tur="dipnot">
          {disServis}
        </Metin>
      )}
    </Kart>
  )
}

/** "Dış serviste: Usta Elektronik · 5 Mar 2026 · dönüş 12 Mar 2026" */
function disServisMetni({ status, outsideSentAt, outsideDueAt, ic }: AcilanServis): string | null {
  if (!outsideSentAt) return null
  const orada = status === 'dis_serviste'
  const yer = ic?.disServis && `: ${ic.disServis.yer}`
  return [
    `${orada ? 'Dış serviste' : 'Dış servise gitti'}${yer ?? ''}`,
    fmtDate(outsideSentAt),
    orada && outsideDueAt && `dönüş ${fmtDate(outsideDueAt)}`,
  ]
    .filter(Boolean)
    .join(' · ')
}

const KARAR_SIMGELERI: Partial<Record<DurumTonu, 'checkmark.seal' | 'xmark.circle'>> = {
  success: 'checkmark.seal',
  warning: 'xmark.circle',
}

/** What the customer said to the price. */
export function MusteriKarari({ kayit: { approval, status } }: { kayit: ServisKaydi }) {
  const etiket = musteriOnayiEtiketi(approval, status)
  if (!etiket) return null
  const { ad, alt, ton } = etiket
  return (
    <Uyari
      baslik={ad}
      simge={KARAR_SIMGELERI[ton] ?? 'clock'}
      testID="servis-musteri-onayi"
      ton={ton}
    >
      {alt}
    </Uyari>
  )
}

/** A badge that finds no room beside the phone's name moves under it. */
const UST = {
  alignItems: 'center',
  flexDirection: 'row',
  flexWrap: 'wrap',
  gap: space[2],
} as const

const CIHAZ = { flexBasis: 160, flexGrow: 1, flexShrink: 1 } as const
