import { Hesap } from '@/features/account'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesap">
      <Hesap />
    </EkranKapisi>
  )
}
