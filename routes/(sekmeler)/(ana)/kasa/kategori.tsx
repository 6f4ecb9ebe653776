import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa/kategori">
      <HenuzYok ekran="KasaKategori" />
    </EkranKapisi>
  )
}
