import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat/satis">
      <HenuzYok ekran="HatSatis" />
    </EkranKapisi>
  )
}
