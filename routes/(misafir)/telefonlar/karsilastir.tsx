import { Karsilastir } from '@/features/catalog'
import { telefonYigini } from '@/features/market'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/karsilastir">
      <Karsilastir yigin={telefonYigini('/telefonlar/karsilastir')} />
    </EkranKapisi>
  )
}
