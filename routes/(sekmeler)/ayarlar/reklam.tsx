import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/reklam">
      <HenuzYok ekran="AyarlarReklam" />
    </EkranKapisi>
  )
}
