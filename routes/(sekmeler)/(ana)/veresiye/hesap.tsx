import { VeresiyeHesap } from '@/features/accounts'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/veresiye/hesap">
      <VeresiyeHesap />
    </EkranKapisi>
  )
}
