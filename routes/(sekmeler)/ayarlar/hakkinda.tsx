import { Hakkinda } from '@/features/home'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/hakkinda">
      <Hakkinda />
    </EkranKapisi>
  )
}
