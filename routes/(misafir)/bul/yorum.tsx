import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/bul/yorum">
      <HenuzYok ekran="YorumYaz" />
    </EkranKapisi>
  )
}
