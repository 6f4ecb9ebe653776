import { ImeiBildirimYeni } from '@/features/checks'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/imei/yeni">
      <ImeiBildirimYeni />
    </EkranKapisi>
  )
}
