import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/stok/yeni">
      <HenuzYok ekran="StokYeni" />
    </EkranKapisi>
  )
}
