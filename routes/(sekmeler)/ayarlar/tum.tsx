import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/tum">
      <HenuzYok ekran="Ayarlar" />
    </EkranKapisi>
  )
}
