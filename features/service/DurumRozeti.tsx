import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { durumTonu, SERVIS_DURUM_ADI, type ServisDurumu } from '@/domain'
import { Rozet, useBuyukYazi } from '@/ui'

/** Where a repair stands. */
export function DurumRozeti({ status, testID }: { status: ServisDurumu; testID?: string }) {
  return (
    <Rozet testID={testID} ton={durumTonu(status)}>
      {SERVIS_DURUM_ADI[status]}
    </Rozet>
  )
}

/** Badges at the end of a row. A long one takes two lines, so that the names beside it have room. */
export function SatirRozetleri({ children }: PropsWithChildren) {
  const altAlta = useBuyukYazi()
  return <View style={altAlta ? SUTUN : [SUTUN, DAR]}>{children}</View>
}

const SUTUN = { alignItems: 'flex-end', gap: 4 } as const
const DAR = { maxWidth: 112 } as const
