import { KasaKategori } from '@/features/cash'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa/kategori">
      <KasaKategori />
    </EkranKapisi>
  )
}
