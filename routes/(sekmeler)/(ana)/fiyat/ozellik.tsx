import { CihazOzellik } from '@/features/catalog'
import { telefonYigini } from '@/features/market'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat/ozellik">
      <CihazOzellik yigin={telefonYigini('/fiyat/ozellik')} />
    </EkranKapisi>
  )
}
