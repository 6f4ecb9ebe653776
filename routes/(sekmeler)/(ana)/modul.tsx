import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/modul">
      <HenuzYok ekran="ModulSayfasi" />
    </EkranKapisi>
  )
}
