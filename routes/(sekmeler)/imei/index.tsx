import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/imei">
      <HenuzYok ekran="Imei" />
    </EkranKapisi>
  )
}
