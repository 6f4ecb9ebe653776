import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/toptanci/yeni">
      <HenuzYok ekran="ToptanciYeni" />
    </EkranKapisi>
  )
}
