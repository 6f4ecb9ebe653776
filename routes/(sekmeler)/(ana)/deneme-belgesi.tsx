import { DenemeBelge } from '@/features/documents'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/deneme-belgesi">
      <DenemeBelge />
    </EkranKapisi>
  )
}
