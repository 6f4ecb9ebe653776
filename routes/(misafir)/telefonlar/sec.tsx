import { TelefonSec } from '@/features/catalog'
import { telefonYigini } from '@/features/market'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/sec">
      <TelefonSec yigin={telefonYigini('/telefonlar/sec')} />
    </EkranKapisi>
  )
}
