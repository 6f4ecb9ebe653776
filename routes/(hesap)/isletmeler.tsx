import { Isletmeler } from '@/features/account'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/isletmeler">
      <Isletmeler />
    </EkranKapisi>
  )
}
