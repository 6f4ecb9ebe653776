import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesap">
      <HenuzYok ekran="Hesap" />
    </EkranKapisi>
  )
}
