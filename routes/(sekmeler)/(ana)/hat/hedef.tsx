import { HatHedef } from '@/features/cash'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat/hedef">
      <HatHedef />
    </EkranKapisi>
  )
}
