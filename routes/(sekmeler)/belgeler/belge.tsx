import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/belge">
      <HenuzYok ekran="BelgeDetay" />
    </EkranKapisi>
  )
}
