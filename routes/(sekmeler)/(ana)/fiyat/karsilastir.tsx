import { Karsilastir } from '@/features/catalog'
import { telefonYigini } from '@/features/market'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat/karsilastir">
      <Karsilastir yigin={telefonYigini('/fiyat/karsilastir')} />
    </EkranKapisi>
  )
}
