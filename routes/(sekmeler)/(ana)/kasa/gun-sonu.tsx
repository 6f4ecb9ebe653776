import { KasaGunSonu } from '@/features/cash'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa/gun-sonu">
      <KasaGunSonu />
    </EkranKapisi>
  )
}
