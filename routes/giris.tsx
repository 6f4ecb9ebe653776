import { Giris } from '@/features/account'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/giris">
      <Giris />
    </EkranKapisi>
  )
}
