import { View } from 'react-native'
import { fmtPuan } from '@/domain'
import { Yildiz } from '@/ui'

export const YILDIZLAR = [1, 2, 3, 4, 5] as const

/** A rating as five stars, to the nearest whole one. */
export function Yildizlar({ puan, boyut }: { puan: number; boyut?: number }) {
  return (
    <View
      accessible
      aria-label={`5 üzerinden ${fmtPuan(puan)}`}
      role="img"
      style={{ flexDirection: 'row' }}
    >
      {YILDIZLAR.map((yildiz) => (
        <Yildiz boyut={boyut} dolu={yildiz <= Math.round(puan)} key={yildiz} />
      ))}
    </View>
  )
}
