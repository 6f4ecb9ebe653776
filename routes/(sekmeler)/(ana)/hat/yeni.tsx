import { HatYeni } from '@/features/cash'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat/yeni">
      <HatYeni />
    </EkranKapisi>
  )
}
