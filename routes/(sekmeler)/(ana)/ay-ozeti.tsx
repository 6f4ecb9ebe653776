import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ay-ozeti">
      <HenuzYok ekran="AyOzeti" />
    </EkranKapisi>
  )
}
