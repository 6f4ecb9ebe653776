import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/tamir-fiyat/duzenle">
      <HenuzYok ekran="TamirFiyatDuzenle" />
    </EkranKapisi>
  )
}
