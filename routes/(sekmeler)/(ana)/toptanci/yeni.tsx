import { ToptanciYeni } from '@/features/accounts'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/toptanci/yeni">
      <ToptanciYeni />
    </EkranKapisi>
  )
}
