import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/ozellik">
      <HenuzYok ekran="CihazOzellik" />
    </EkranKapisi>
  )
}
