import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belge/satis">
      <HenuzYok ekran="BelgeSatis" />
    </EkranKapisi>
  )
}
