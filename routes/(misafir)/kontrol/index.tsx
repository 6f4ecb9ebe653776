import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kontrol">
      <HenuzYok ekran="Kontrol" />
    </EkranKapisi>
  )
}
