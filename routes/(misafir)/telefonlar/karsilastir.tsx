import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/karsilastir">
      <HenuzYok ekran="Karsilastir" />
    </EkranKapisi>
  )
}
