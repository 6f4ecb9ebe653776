import { Alarmlar } from '@/features/pricing'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/alarmlar">
      <Alarmlar />
    </EkranKapisi>
  )
}
