import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/sifreleme">
      <HenuzYok ekran="Sifreleme" />
    </EkranKapisi>
  )
}
