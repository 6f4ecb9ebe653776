import { StyleSheet, View } from 'react-native'
import { hitTarget, type RenkAdi, type SimgeAdi, space } from '@/design'
import type { KontrolSatiri, KontrolTonu } from '@/domain'
import { Metin, Simge, useBuyukYazi, useTema } from '@/ui'

type Props = { satir: KontrolSatiri; son: boolean; testID: string }

/** One check in a line: its name and what it found. */
export function OzetSatiri({ satir, son, testID }: Props) {
  const { renk } = useTema()
  const altAlta = useBuyukYazi()
  const { label, value, tone } = satir
  const { simge, renk: simgeRengi } = TONLAR[tone]
  return (
    <View
      accessible
      aria-label={`${label}: ${value}`}
      role="group"
      style={[
        SATIR,
        { borderColor: renk.separator, borderBottomWidth: son ? 0 : StyleSheet.hairlineWidth },
      ]}
      testID={testID}
    >
      <Simge ad={simge} boyut={20} renk={renk[simgeRengi]} />
      <View style={[{ flex: 1, gap: 2 }, !altAlta && YAN_YANA]}>
        <Metin style={!altAlta && { width: 96 }} tur="ikincil">
          {label}
        </Metin>
        <Metin style={[{ flexShrink: 1 }, !altAlta && { flex: 1, textAlign: 'right' }]}>
          {value}
        </Metin>
      </View>
    </View>
  )
}

const TONLAR: Record<KontrolTonu, { simge: SimgeAdi; renk: RenkAdi }> = {
  ok: { simge: 'checkmark.circle.fill', renk: 'success' },
  danger: { simge: 'exclamationmark.triangle.fill', renk: 'danger' },
  info: { simge: 'info.circle.fill', renk: 'accent' },
  warning: { simge: 'exclamationmark.circle', renk: 'warning' },
  neutral: { simge: 'circle.dashed', renk: 'textTertiary' },
}

const SATIR = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  minHeight: hitTarget,
  paddingHorizontal: space[4],
  paddingVertical: space[2],
} as const

const YAN_YANA = { alignItems: 'center', flexDirection: 'row', gap: space[2] } as const
