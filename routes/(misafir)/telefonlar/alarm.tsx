import { AlarmKur } from '@/features/pricing'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/alarm">
      <AlarmKur yol="/telefonlar/alarm" />
    </EkranKapisi>
  )
}
