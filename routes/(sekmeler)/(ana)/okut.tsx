import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/okut">
      <HenuzYok ekran="Okut" />
    </EkranKapisi>
  )
}
