import { TelefonSec } from '@/features/catalog'
import { telefonYigini } from '@/features/market'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat/oner">
      <TelefonSec yigin={telefonYigini('/fiyat/oner')} />
    </EkranKapisi>
  )
}
