import { KacEder } from '@/features/pricing'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/kac-eder">
      <KacEder />
    </EkranKapisi>
  )
}
