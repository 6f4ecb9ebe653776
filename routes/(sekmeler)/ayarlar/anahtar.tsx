import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/anahtar">
      <HenuzYok ekran="AyarlarAnahtar" />
    </EkranKapisi>
  )
}
