import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/moduller">
      <HenuzYok ekran="AyarlarModuller" />
    </EkranKapisi>
  )
}
