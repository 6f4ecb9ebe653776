import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/istek/yeni">
      <HenuzYok ekran="IstekYeni" />
    </EkranKapisi>
  )
}
