import { Sozlesmeler } from '@/features/user'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/sozlesmeler">
      <Sozlesmeler />
    </EkranKapisi>
  )
}
