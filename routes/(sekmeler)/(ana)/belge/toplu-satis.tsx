import { BelgeTopluSatis } from '@/features/documents'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belge/toplu-satis">
      <BelgeTopluSatis />
    </EkranKapisi>
  )
}
