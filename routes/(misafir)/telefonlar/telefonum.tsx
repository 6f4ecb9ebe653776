import { TelefonEkle } from '@/features/pricing'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/telefonum">
      <TelefonEkle yol="/telefonlar/telefonum" />
    </EkranKapisi>
  )
}
