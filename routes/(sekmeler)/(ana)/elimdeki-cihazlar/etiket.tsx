import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/elimdeki-cihazlar/etiket">
      <HenuzYok ekran="VitrinEtiketi" />
    </EkranKapisi>
  )
}
