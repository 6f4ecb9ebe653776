import { HatTablo } from '@/features/lines'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat/tablo">
      <HatTablo />
    </EkranKapisi>
  )
}
