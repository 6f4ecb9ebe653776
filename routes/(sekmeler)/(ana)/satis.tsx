import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/satis">
      <HenuzYok ekran="Satis" />
    </EkranKapisi>
  )
}
