import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/satis">
      <HenuzYok ekran="BelgeSatis" />
    </EkranKapisi>
  )
}
