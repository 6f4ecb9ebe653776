import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/deneme-belgesi">
      <HenuzYok ekran="DenemeBelge" />
    </EkranKapisi>
  )
}
