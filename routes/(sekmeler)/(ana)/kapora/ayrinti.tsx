import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kapora/ayrinti">
      <HenuzYok ekran="KaporaAyrinti" />
    </EkranKapisi>
  )
}
