import { Okut } from '@/features/home'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/okut">
      <Okut />
    </EkranKapisi>
  )
}
