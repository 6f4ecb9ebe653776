import { ImeiBildirim } from '@/features/checks'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/imei/bildirim">
      <ImeiBildirim />
    </EkranKapisi>
  )
}
