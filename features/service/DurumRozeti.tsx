import type { PropsWithChildren } from 'react'
import { durumTonu, SERVIS_DURUM_ADI, type ServisDurumu } from '@/domain'
import { Rozet, SatirSonu } from '@/ui'

/** Where a repair stands. */
export function DurumRozeti({ status, testID }: { status: ServisDurumu; testID?: string }) {
  return (
    <Rozet testID={testID} ton={durumTonu(status)}>
      {SERVIS_DURUM_ADI[status]}
    </Rozet>
  )
}

export function SatirRozetleri({ children }: PropsWithChildren) {
  return <SatirSonu enCok={112}>{children}</SatirSonu>
}
