import type { PropsWithChildren } from 'react'
import { durumTonu, type ServisKaydi, servisDurumAdi } from '@/domain'
import { Rozet, SatirSonu } from '@/ui'

/** Where a repair stands. */
export function DurumRozeti({ status, testID }: Pick<ServisKaydi, 'status'> & { testID?: string }) {
  return (
    <Rozet testID={testID} ton={durumTonu(status)}>
      {servisDurumAdi(status)}
    </Rozet>
  )
}

export function SatirRozetleri({ children }: PropsWithChildren) {
  return <SatirSonu enCok={112}>{children}</SatirSonu>
}
