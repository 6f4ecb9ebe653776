import { TamirFiyatDuzenle } from '@/features/service'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/tamir-fiyat/duzenle">
      <TamirFiyatDuzenle />
    </EkranKapisi>
  )
}
