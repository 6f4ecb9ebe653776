import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/sec">
      <HenuzYok ekran="TelefonSec" />
    </EkranKapisi>
  )
}
