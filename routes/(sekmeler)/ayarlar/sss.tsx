import { Sss } from '@/features/user'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/sss">
      <Sss />
    </EkranKapisi>
  )
}
