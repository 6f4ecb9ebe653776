import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat/karsilastir">
      <HenuzYok ekran="Karsilastir" />
    </EkranKapisi>
  )
}
