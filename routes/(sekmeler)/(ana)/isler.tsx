import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/isler">
      <HenuzYok ekran="Isler" />
    </EkranKapisi>
  )
}
