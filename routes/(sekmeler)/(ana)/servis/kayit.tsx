import { ServisKayit } from '@/features/service'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/servis/kayit">
      <ServisKayit />
    </EkranKapisi>
  )
}
