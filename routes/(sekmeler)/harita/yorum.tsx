import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/harita/yorum">
      <HenuzYok ekran="YorumYaz" />
    </EkranKapisi>
  )
}
