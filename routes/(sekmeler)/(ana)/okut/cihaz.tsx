import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/okut/cihaz">
      <HenuzYok ekran="OkutCihaz" />
    </EkranKapisi>
  )
}
