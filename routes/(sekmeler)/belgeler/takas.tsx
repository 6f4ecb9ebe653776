import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/takas">
      <HenuzYok ekran="BelgeTakas" />
    </EkranKapisi>
  )
}
