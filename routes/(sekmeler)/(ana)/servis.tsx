import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/servis">
      <HenuzYok ekran="Servis" />
    </EkranKapisi>
  )
}
