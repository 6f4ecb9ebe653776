import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belge/fatura">
      <HenuzYok ekran="FaturaDogrula" />
    </EkranKapisi>
  )
}
