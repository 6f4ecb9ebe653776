import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/gelen">
      <HenuzYok ekran="Gelen" />
    </EkranKapisi>
  )
}
