import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/bul">
      <HenuzYok ekran="Bul" />
    </EkranKapisi>
  )
}
