import { BelgeToplu } from '@/features/documents'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/toplu">
      <BelgeToplu />
    </EkranKapisi>
  )
}
