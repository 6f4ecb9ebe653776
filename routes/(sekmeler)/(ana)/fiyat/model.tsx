import { ModelSayfasi } from '@/features/catalog'
import { telefonYigini } from '@/features/market'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat/model">
      <ModelSayfasi yigin={telefonYigini('/fiyat/model')} />
    </EkranKapisi>
  )
}
