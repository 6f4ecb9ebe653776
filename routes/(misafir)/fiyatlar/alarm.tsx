import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/alarm">
      <HenuzYok ekran="AlarmKur" />
    </EkranKapisi>
  )
}
