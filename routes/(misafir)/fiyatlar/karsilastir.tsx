import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/karsilastir">
      <HenuzYok ekran="Karsilastir" />
    </EkranKapisi>
  )
}
