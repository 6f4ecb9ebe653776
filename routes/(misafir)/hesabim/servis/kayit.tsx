import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/servis/kayit">
      <HenuzYok ekran="TamirKaydi" />
    </EkranKapisi>
  )
}
