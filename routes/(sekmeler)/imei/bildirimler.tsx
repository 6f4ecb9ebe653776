import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/imei/bildirimler">
      <HenuzYok ekran="ImeiBildirimler" />
    </EkranKapisi>
  )
}
