import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/sss">
      <HenuzYok ekran="Sss" />
    </EkranKapisi>
  )
}
