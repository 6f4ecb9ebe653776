import { Dukkan } from '@/features/directory'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/bul/dukkan">
      <Dukkan />
    </EkranKapisi>
  )
}
