import { Isler } from '@/features/home'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/isler">
      <Isler />
    </EkranKapisi>
  )
}
