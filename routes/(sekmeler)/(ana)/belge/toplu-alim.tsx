import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belge/toplu-alim">
      <HenuzYok ekran="BelgeTopluAlim" />
    </EkranKapisi>
  )
}
