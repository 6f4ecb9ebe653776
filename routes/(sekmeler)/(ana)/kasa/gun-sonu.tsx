import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa/gun-sonu">
      <HenuzYok ekran="KasaGunSonu" />
    </EkranKapisi>
  )
}
