import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/davet">
      <HenuzYok ekran="AyarlarDavet" />
    </EkranKapisi>
  )
}
