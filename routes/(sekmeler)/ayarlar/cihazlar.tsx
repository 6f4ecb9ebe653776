import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/cihazlar">
      <HenuzYok ekran="AyarlarCihazlar" />
    </EkranKapisi>
  )
}
