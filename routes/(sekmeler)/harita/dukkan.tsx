import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/harita/dukkan">
      <HenuzYok ekran="Dukkan" />
    </EkranKapisi>
  )
}
