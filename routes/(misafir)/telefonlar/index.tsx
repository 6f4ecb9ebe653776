import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar">
      <HenuzYok ekran="Telefonlar" />
    </EkranKapisi>
  )
}
