import { Telefonlarim } from '@/features/pricing'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/telefonlarim">
      <Telefonlarim />
    </EkranKapisi>
  )
}
