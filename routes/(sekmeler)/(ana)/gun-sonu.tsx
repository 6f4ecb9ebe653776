import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/gun-sonu">
      <HenuzYok ekran="GunSonu" />
    </EkranKapisi>
  )
}
