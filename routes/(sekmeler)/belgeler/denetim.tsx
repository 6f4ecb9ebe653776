import { BelgeDenetim } from '@/features/documents'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/denetim">
      <BelgeDenetim />
    </EkranKapisi>
  )
}
