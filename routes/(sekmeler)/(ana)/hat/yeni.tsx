import { HatYeni } from '@/features/lines'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat/yeni">
      <HatYeni />
    </EkranKapisi>
  )
}
