import { Veresiye } from '@/features/accounts'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/veresiye">
      <Veresiye />
    </EkranKapisi>
  )
}
