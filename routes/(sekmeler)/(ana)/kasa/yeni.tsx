import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kasa/yeni">
      <HenuzYok ekran="KasaYeni" />
    </EkranKapisi>
  )
}
