import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/sozlesmeler">
      <HenuzYok ekran="Sozlesmeler" />
    </EkranKapisi>
  )
}
