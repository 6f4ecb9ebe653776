import { AyarlarAnahtar } from '@/features/keys'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/anahtar">
      <AyarlarAnahtar />
    </EkranKapisi>
  )
}
