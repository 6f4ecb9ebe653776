import { EkranKapisi } from '@/shell'
import { Hesabim } from '@/shell/kok'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim">
      <Hesabim />
    </EkranKapisi>
  )
}
