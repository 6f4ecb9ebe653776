import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa/hareket">
      <HenuzYok ekran="KasaHareket" />
    </EkranKapisi>
  )
}
