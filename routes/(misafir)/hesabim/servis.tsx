import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/servis">
      <HenuzYok ekran="TamirdekiTelefonlarim" />
    </EkranKapisi>
  )
}
