import { GunSonu } from '@/features/cash'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/gun-sonu">
      <GunSonu />
    </EkranKapisi>
  )
}
