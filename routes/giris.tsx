import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/giris">
      <HenuzYok ekran="Giris" />
    </EkranKapisi>
  )
}
