import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/kac-eder">
      <HenuzYok ekran="KacEder" />
    </EkranKapisi>
  )
}
