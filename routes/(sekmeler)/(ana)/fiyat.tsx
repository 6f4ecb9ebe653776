import { FiyatSor } from '@/features/pricing'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat">
      <FiyatSor />
    </EkranKapisi>
  )
}
