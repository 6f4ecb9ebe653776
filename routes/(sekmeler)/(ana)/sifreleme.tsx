import { Sifreleme } from '@/features/keys'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/sifreleme">
      <Sifreleme />
    </EkranKapisi>
  )
}
