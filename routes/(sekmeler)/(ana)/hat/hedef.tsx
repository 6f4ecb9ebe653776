import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat/hedef">
      <HenuzYok ekran="HatHedef" />
    </EkranKapisi>
  )
}
