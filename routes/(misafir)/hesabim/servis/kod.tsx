import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/servis/kod">
      <HenuzYok ekran="ServisKod" />
    </EkranKapisi>
  )
}
