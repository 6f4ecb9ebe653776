import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/sifreleme/kurtarma">
      <HenuzYok ekran="SifrelemeKurtarma" />
    </EkranKapisi>
  )
}
