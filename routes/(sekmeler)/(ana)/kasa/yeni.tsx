import { KasaYeni } from '@/features/cash'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa/yeni">
      <KasaYeni />
    </EkranKapisi>
  )
}
