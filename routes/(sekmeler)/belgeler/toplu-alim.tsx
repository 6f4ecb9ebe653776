import { BelgeTopluAlim } from '@/features/documents'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/toplu-alim">
      <BelgeTopluAlim />
    </EkranKapisi>
  )
}
