import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/servis/kayit">
      <HenuzYok ekran="ServisKayit" />
    </EkranKapisi>
  )
}
