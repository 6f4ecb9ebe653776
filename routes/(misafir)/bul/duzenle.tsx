import { DukkanDuzenle } from '@/features/directory'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/bul/duzenle">
      <DukkanDuzenle />
    </EkranKapisi>
  )
}
