import { Telefonlar } from '@/features/catalog'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar">
      <Telefonlar />
    </EkranKapisi>
  )
}
