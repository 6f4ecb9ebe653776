import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/telefonlar/model">
      <HenuzYok ekran="ModelSayfasi" />
    </EkranKapisi>
  )
}
