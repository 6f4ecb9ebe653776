import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/isletme/kayit">
      <HenuzYok ekran="IsletmeKayit" />
    </EkranKapisi>
  )
}
