import { YorumYaz } from '@/features/directory'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/bul/yorum">
      <YorumYaz />
    </EkranKapisi>
  )
}
