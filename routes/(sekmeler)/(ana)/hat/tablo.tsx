import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat/tablo">
      <HenuzYok ekran="HatTablo" />
    </EkranKapisi>
  )
}
