import { Hesap } from '@/features/user'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesap">
      <Hesap />
    </EkranKapisi>
  )
}
