import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/hakkinda">
      <HenuzYok ekran="Hakkinda" />
    </EkranKapisi>
  )
}
