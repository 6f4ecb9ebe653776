import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/bolge">
      <HenuzYok ekran="BolgeDurumu" />
    </EkranKapisi>
  )
}
