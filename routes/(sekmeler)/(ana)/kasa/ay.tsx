import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa/ay">
      <HenuzYok ekran="KasaAy" />
    </EkranKapisi>
  )
}
