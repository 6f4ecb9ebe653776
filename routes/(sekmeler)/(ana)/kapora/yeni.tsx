import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kapora/yeni">
      <HenuzYok ekran="KaporaYeni" />
    </EkranKapisi>
  )
}
