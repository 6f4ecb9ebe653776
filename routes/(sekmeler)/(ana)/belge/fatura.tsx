import { FaturaDogrula } from '@/features/checks'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belge/fatura">
      <FaturaDogrula />
    </EkranKapisi>
  )
}
