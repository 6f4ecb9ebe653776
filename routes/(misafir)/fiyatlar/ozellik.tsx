import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/ozellik">
      <HenuzYok ekran="CihazOzellik" />
    </EkranKapisi>
  )
}
