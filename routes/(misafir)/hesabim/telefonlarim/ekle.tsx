import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/telefonlarim/ekle">
      <HenuzYok ekran="TelefonEkle" />
    </EkranKapisi>
  )
}
