import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/harita">
      <HenuzYok ekran="Bul" />
    </EkranKapisi>
  )
}
