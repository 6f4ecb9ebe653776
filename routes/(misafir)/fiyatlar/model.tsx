import { ModelSayfasi } from '@/features/catalog'
import { telefonYigini } from '@/features/market'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/model">
      <ModelSayfasi yigin={telefonYigini('/fiyatlar/model')} />
    </EkranKapisi>
  )
}
