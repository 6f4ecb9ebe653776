import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat">
      <HenuzYok ekran="FiyatSor" />
    </EkranKapisi>
  )
}
