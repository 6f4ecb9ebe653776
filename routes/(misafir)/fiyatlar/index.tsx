import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar">
      <HenuzYok ekran="Fiyatlar" />
    </EkranKapisi>
  )
}
