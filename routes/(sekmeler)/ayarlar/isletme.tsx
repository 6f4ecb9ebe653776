import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/isletme">
      <HenuzYok ekran="AyarlarIsletme" />
    </EkranKapisi>
  )
}
