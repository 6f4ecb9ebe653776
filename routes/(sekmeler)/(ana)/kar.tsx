import { Kar } from '@/features/cash'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kar">
      <Kar />
    </EkranKapisi>
  )
}
