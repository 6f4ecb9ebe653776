import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/fiyatlar/model">
      <HenuzYok ekran="ModelSayfasi" />
    </EkranKapisi>
  )
}
