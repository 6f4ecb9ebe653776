import { SifirFiyatlar } from '@/features/catalog'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat/sifir">
      <SifirFiyatlar />
    </EkranKapisi>
  )
}
