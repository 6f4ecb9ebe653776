import { Bul } from '@/features/directory'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/harita">
      <Bul />
    </EkranKapisi>
  )
}
