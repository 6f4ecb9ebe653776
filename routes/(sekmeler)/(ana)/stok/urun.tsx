import { StokUrun } from '@/features/sales'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/stok/urun">
      <StokUrun />
    </EkranKapisi>
  )
}
