import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyat/model">
      <HenuzYok ekran="ModelSayfasi" />
    </EkranKapisi>
  )
}
