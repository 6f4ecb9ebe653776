import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/">
      <HenuzYok ekran="AnaGiris" />
    </EkranKapisi>
  )
}
