import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/stok">
      <HenuzYok ekran="Stok" />
    </EkranKapisi>
  )
}
