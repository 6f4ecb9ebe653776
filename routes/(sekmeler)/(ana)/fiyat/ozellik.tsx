import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat/ozellik">
      <HenuzYok ekran="CihazOzellik" />
    </EkranKapisi>
  )
}
