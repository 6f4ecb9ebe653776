import { CihazOzellik } from '@/features/catalog'
import { telefonYigini } from '@/features/market'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/ozellik">
      <CihazOzellik yigin={telefonYigini('/fiyatlar/ozellik')} />
    </EkranKapisi>
  )
}
