import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/toplu-satis">
      <HenuzYok ekran="BelgeTopluSatis" />
    </EkranKapisi>
  )
}
