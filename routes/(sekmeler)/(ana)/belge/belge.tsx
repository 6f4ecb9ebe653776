import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belge/belge">
      <HenuzYok ekran="BelgeDetay" />
    </EkranKapisi>
  )
}
