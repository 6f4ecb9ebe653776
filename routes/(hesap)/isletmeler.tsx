import { Isletmeler } from '@/features/user'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/isletmeler">
      <Isletmeler />
    </EkranKapisi>
  )
}
