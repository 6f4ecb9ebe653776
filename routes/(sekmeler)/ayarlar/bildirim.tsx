import { AyarlarBildirim } from '@/features/home'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/bildirim">
      <AyarlarBildirim />
    </EkranKapisi>
  )
}
