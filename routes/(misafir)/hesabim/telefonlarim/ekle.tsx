import { TelefonEkle } from '@/features/pricing'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/telefonlarim/ekle">
      <TelefonEkle yol="/hesabim/telefonlarim/ekle" />
    </EkranKapisi>
  )
}
