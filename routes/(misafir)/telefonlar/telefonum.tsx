import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/telefonum">
      <HenuzYok ekran="TelefonEkle" />
    </EkranKapisi>
  )
}
