import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa">
      <HenuzYok ekran="Kasa" />
    </EkranKapisi>
  )
}
