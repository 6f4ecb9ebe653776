import { AyarlarCihazlar } from '@/features/keys'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/cihazlar">
      <AyarlarCihazlar />
    </EkranKapisi>
  )
}
