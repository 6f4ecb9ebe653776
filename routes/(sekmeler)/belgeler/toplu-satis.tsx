import { BelgeTopluSatis } from '@/features/documents'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/toplu-satis">
      <BelgeTopluSatis />
    </EkranKapisi>
  )
}
