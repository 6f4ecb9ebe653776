import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/harita/duzenle">
      <HenuzYok ekran="DukkanDuzenle" />
    </EkranKapisi>
  )
}
