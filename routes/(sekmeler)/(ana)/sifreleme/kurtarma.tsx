import { SifrelemeKurtarma } from '@/features/keys'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/sifreleme/kurtarma">
      <SifrelemeKurtarma />
    </EkranKapisi>
  )
}
