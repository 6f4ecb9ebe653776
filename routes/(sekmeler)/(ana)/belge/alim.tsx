import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belge/alim">
      <HenuzYok ekran="BelgeAlim" />
    </EkranKapisi>
  )
}
