import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/favoriler">
      <HenuzYok ekran="Favoriler" />
    </EkranKapisi>
  )
}
