import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/bul/duzenle">
      <HenuzYok ekran="DukkanDuzenle" />
    </EkranKapisi>
  )
}
