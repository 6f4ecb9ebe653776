import { IsletmeKayit } from '@/features/user'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/isletme/kayit">
      <IsletmeKayit />
    </EkranKapisi>
  )
}
