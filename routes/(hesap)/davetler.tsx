import { Davetler } from '@/features/user'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/davetler">
      <Davetler />
    </EkranKapisi>
  )
}
