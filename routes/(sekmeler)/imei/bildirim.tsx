import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/imei/bildirim">
      <HenuzYok ekran="ImeiBildirim" />
    </EkranKapisi>
  )
}
