import { KasaHareket } from '@/features/cash'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa/hareket">
      <KasaHareket />
    </EkranKapisi>
  )
}
