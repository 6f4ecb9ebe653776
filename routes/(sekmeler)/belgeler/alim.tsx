import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/alim">
      <HenuzYok ekran="BelgeAlim" />
    </EkranKapisi>
  )
}
