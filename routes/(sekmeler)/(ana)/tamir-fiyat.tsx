import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/tamir-fiyat">
      <HenuzYok ekran="TamirFiyat" />
    </EkranKapisi>
  )
}
