import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/satis/fis">
      <HenuzYok ekran="SatisFis" />
    </EkranKapisi>
  )
}
