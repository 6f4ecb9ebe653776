import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/toptanci">
      <HenuzYok ekran="Toptanci" />
    </EkranKapisi>
  )
}
