import { Giris } from '@/features/user'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/giris">
      <Giris />
    </EkranKapisi>
  )
}
