import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/stok/urun">
      <HenuzYok ekran="StokUrun" />
    </EkranKapisi>
  )
}
