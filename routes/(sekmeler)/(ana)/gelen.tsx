import { Gelen } from '@/features/home'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/gelen">
      <Gelen />
    </EkranKapisi>
  )
}
