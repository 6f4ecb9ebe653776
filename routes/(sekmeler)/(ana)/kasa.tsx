import { Kasa } from '@/features/cash'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa">
      <Kasa />
    </EkranKapisi>
  )
}
