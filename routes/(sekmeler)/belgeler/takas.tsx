import { BelgeTakas } from '@/features/documents'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/takas">
      <BelgeTakas />
    </EkranKapisi>
  )
}
