import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kontrol/fatura">
      <HenuzYok ekran="FaturaDogrula" />
    </EkranKapisi>
  )
}
