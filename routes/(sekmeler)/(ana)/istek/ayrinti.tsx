import { IstekAyrinti } from '@/features/accounts'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/istek/ayrinti">
      <IstekAyrinti />
    </EkranKapisi>
  )
}
