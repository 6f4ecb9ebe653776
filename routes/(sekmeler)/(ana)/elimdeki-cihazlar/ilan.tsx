import { IlanMetni } from '@/features/sales'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/elimdeki-cihazlar/ilan">
      <IlanMetni />
    </EkranKapisi>
  )
}
