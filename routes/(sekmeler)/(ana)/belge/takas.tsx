import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belge/takas">
      <HenuzYok ekran="BelgeTakas" />
    </EkranKapisi>
  )
}
