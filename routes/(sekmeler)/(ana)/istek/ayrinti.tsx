import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/istek/ayrinti">
      <HenuzYok ekran="IstekAyrinti" />
    </EkranKapisi>
  )
}
