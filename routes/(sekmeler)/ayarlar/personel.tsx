import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/personel">
      <HenuzYok ekran="AyarlarPersonel" />
    </EkranKapisi>
  )
}
