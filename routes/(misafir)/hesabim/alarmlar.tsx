import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/alarmlar">
      <HenuzYok ekran="Alarmlar" />
    </EkranKapisi>
  )
}
