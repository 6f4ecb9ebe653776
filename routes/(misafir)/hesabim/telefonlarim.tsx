import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/telefonlarim">
      <HenuzYok ekran="Telefonlarim" />
    </EkranKapisi>
  )
}
