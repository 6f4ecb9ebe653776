import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/fatura">
      <HenuzYok ekran="FaturaDogrula" />
    </EkranKapisi>
  )
}
