import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat">
      <HenuzYok ekran="Hat" />
    </EkranKapisi>
  )
}
