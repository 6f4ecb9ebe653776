import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/imei/yeni">
      <HenuzYok ekran="ImeiBildirimYeni" />
    </EkranKapisi>
  )
}
