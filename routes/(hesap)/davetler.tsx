import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/davetler">
      <HenuzYok ekran="Davetler" />
    </EkranKapisi>
  )
}
