import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/sifreleme/kurulum">
      <HenuzYok ekran="SifrelemeKurulum" />
    </EkranKapisi>
  )
}
