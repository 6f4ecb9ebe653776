import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/stok/kategori">
      <HenuzYok ekran="StokKategori" />
    </EkranKapisi>
  )
}
