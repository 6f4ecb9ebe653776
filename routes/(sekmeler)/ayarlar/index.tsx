import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar">
      <HenuzYok ekran="AyarlarGiris" />
    </EkranKapisi>
  )
}
