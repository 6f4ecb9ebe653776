import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat/sifir">
      <HenuzYok ekran="SifirFiyatlar" />
    </EkranKapisi>
  )
}
