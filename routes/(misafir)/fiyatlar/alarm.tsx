import { AlarmKur } from '@/features/pricing'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/alarm">
      <AlarmKur yol="/fiyatlar/alarm" />
    </EkranKapisi>
  )
}
