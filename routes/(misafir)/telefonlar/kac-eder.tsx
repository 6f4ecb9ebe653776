import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/kac-eder">
      <HenuzYok ekran="KacEder" />
    </EkranKapisi>
  )
}
