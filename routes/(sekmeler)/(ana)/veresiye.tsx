import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/veresiye">
      <HenuzYok ekran="Veresiye" />
    </EkranKapisi>
  )
}
