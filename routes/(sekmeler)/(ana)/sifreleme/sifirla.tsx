import { SifrelemeSifirla } from '@/features/keys'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/sifreleme/sifirla">
      <SifrelemeSifirla />
    </EkranKapisi>
  )
}
