import { AyOzeti } from '@/features/cash'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ay-ozeti">
      <AyOzeti />
    </EkranKapisi>
  )
}
