import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa/sabit">
      <HenuzYok ekran="KasaSabit" />
    </EkranKapisi>
  )
}
