import { Fiyatlar } from '@/features/catalog'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar">
      <Fiyatlar />
    </EkranKapisi>
  )
}
