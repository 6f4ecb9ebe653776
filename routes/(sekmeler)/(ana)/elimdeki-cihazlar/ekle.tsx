import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/elimdeki-cihazlar/ekle">
      <HenuzYok ekran="ElimdekiCihazEkle" />
    </EkranKapisi>
  )
}
