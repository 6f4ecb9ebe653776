import { HatHedef } from '@/features/lines'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat/hedef">
      <HatHedef />
    </EkranKapisi>
  )
}
