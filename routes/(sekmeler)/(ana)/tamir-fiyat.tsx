import { TamirFiyat } from '@/features/service'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/tamir-fiyat">
      <TamirFiyat />
    </EkranKapisi>
  )
}
