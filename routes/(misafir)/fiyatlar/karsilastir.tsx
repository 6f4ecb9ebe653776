import { Karsilastir } from '@/features/catalog'
import { telefonYigini } from '@/features/market'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/karsilastir">
      <Karsilastir yigin={telefonYigini('/fiyatlar/karsilastir')} />
    </EkranKapisi>
  )
}
