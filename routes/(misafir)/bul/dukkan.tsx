import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/bul/dukkan">
      <HenuzYok ekran="Dukkan" />
    </EkranKapisi>
  )
}
