import { KacEder } from '@/features/pricing'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/kac-eder">
      <KacEder />
    </EkranKapisi>
  )
}
