import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/satis/fisler">
      <HenuzYok ekran="SatisFisler" />
    </EkranKapisi>
  )
}
