import { IsletmeKayit } from '@/features/account'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/isletme/kayit">
      <IsletmeKayit />
    </EkranKapisi>
  )
}
