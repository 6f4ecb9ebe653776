import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/calindi">
      <HenuzYok ekran="Calindi" />
    </EkranKapisi>
  )
}
