import { Children, isValidElement, type PropsWithChildren, type ReactNode } from 'react'
import { View } from 'react-native'
import { font, space } from '@/design'
import { useYaziYeri } from '../yazi/useYaziYeri'
import { kelimeEni } from '../yazi/yaziSiniri'

type Props = PropsWithChildren<{
  /** How they share it, where not evenly. */
  oranlar?: readonly number[]
}>

/** Short fields or buttons that share a line, where each has the room that its words need. */
export function YanYana({ oranlar, children }: Props) {
  const { yer, buyuk, onLayout } = useYaziYeri()
  const paylar = Children.map(children, (_, sira) => oranlar?.[sira] ?? 1) ?? []
  const bolunen = yer - space[3] * (paylar.length - 1)
  const toplam = paylar.reduce((once, pay) => once + pay, 0)
  const altAlta =
    buyuk ||
    Children.toArray(children).some(
      (oge, sira) => gereken(oge) > (bolunen * (paylar[sira] ?? 1)) / toplam,
    )
  return (
    <View onLayout={onLayout} style={{ flexDirection: altAlta ? 'column' : 'row', gap: space[3] }}>
      {Children.map(children, (oge, sira) => (
        <View style={!altAlta && { flex: paylar[sira] }}>{oge}</View>
      ))}
    </View>
  )
}

/** What a date or an amount takes. */
const ALAN_ENI = 90
const DUGME_KENARI = 28
const SIMGE_ENI = 26

function gereken(oge: ReactNode): number {
  if (!isValidElement<{ baslik?: string; simge?: string }>(oge)) return ALAN_ENI
  const { baslik, simge } = oge.props
  if (!baslik) return ALAN_ENI
  return kelimeEni(baslik, font.size.headline) + DUGME_KENARI + (simge ? SIMGE_ENI : 0)
}
