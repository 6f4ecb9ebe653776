import { KaporaAyrinti } from '@/features/accounts'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kapora/ayrinti">
      <KaporaAyrinti />
    </EkranKapisi>
  )
}
