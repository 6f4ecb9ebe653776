import { Davetler } from '@/features/account'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/davetler">
      <Davetler />
    </EkranKapisi>
  )
}
