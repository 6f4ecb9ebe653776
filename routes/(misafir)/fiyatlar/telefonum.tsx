import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/telefonum">
      <HenuzYok ekran="TelefonEkle" />
    </EkranKapisi>
  )
}
