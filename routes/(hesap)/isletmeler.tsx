import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/isletmeler">
      <HenuzYok ekran="Isletmeler" />
    </EkranKapisi>
  )
}
