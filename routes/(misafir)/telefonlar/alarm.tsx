import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/alarm">
      <HenuzYok ekran="AlarmKur" />
    </EkranKapisi>
  )
}
