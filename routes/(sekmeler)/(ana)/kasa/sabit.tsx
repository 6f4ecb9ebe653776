import { KasaSabit } from '@/features/cash'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa/sabit">
      <KasaSabit />
    </EkranKapisi>
  )
}
