import { ModelSayfasi } from '@/features/catalog'
import { telefonYigini } from '@/features/records'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/model">
      <ModelSayfasi yigin={telefonYigini('/fiyatlar/model')} />
    </EkranKapisi>
  )
}
