import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/veresiye/yeni">
      <HenuzYok ekran="VeresiyeYeni" />
    </EkranKapisi>
  )
}
