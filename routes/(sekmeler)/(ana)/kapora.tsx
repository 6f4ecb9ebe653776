import { Kapora } from '@/features/accounts'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kapora">
      <Kapora />
    </EkranKapisi>
  )
}
