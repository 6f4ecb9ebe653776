import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler">
      <HenuzYok ekran="Belgeler" />
    </EkranKapisi>
  )
}
