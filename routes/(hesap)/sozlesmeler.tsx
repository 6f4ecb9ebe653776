import { Sozlesmeler } from '@/features/account'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/sozlesmeler">
      <Sozlesmeler />
    </EkranKapisi>
  )
}
