import { TelefonEkle } from '@/features/pricing'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/telefonum">
      <TelefonEkle yol="/fiyatlar/telefonum" />
    </EkranKapisi>
  )
}
