import { Calindi } from '@/features/checks'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/calindi">
      <Calindi />
    </EkranKapisi>
  )
}
