import { Hesabim } from '@/features/user'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim">
      <Hesabim />
    </EkranKapisi>
  )
}
