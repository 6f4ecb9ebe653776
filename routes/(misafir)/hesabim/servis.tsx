import { TamirdekiTelefonlarim } from '@/features/service/takip'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/servis">
      <TamirdekiTelefonlarim />
    </EkranKapisi>
  )
}
