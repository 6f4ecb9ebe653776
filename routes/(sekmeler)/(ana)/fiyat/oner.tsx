import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat/oner">
      <HenuzYok ekran="TelefonSec" />
    </EkranKapisi>
  )
}
