import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat/yeni">
      <HenuzYok ekran="HatYeni" />
    </EkranKapisi>
  )
}
