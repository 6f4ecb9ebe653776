import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ana-duzenle">
      <HenuzYok ekran="AnaDuzenle" />
    </EkranKapisi>
  )
}
