import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/yazici">
      <HenuzYok ekran="AyarlarYazici" />
    </EkranKapisi>
  )
}
