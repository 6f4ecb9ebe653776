import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kapora">
      <HenuzYok ekran="Kapora" />
    </EkranKapisi>
  )
}
