import { FaturaDogrula } from '@/features/checks'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kontrol/fatura">
      <FaturaDogrula />
    </EkranKapisi>
  )
}
