import { IstekYeni } from '@/features/accounts'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/istek/yeni">
      <IstekYeni />
    </EkranKapisi>
  )
}
