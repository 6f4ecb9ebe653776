import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/sifreleme/dogrulama">
      <HenuzYok ekran="SifrelemeDogrulama" />
    </EkranKapisi>
  )
}
