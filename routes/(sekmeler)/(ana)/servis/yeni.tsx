import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/servis/yeni">
      <HenuzYok ekran="ServisYeni" />
    </EkranKapisi>
  )
}
