import { VitrinEtiketi } from '@/features/sales'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/elimdeki-cihazlar/etiket">
      <VitrinEtiketi />
    </EkranKapisi>
  )
}
