import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belge/toplu-satis">
      <HenuzYok ekran="BelgeTopluSatis" />
    </EkranKapisi>
  )
}
