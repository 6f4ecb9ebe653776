import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/toplu-alim">
      <HenuzYok ekran="BelgeTopluAlim" />
    </EkranKapisi>
  )
}
