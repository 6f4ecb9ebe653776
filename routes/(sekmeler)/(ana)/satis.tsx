import { Satis } from '@/features/sales'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/satis">
      <Satis />
    </EkranKapisi>
  )
}
