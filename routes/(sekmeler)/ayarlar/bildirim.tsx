import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/bildirim">
      <HenuzYok ekran="AyarlarBildirim" />
    </EkranKapisi>
  )
}
