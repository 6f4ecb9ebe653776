import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/veresiye/hesap">
      <HenuzYok ekran="VeresiyeHesap" />
    </EkranKapisi>
  )
}
