import { HatMutabakat } from '@/features/lines'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat/mutabakat">
      <HatMutabakat />
    </EkranKapisi>
  )
}
