import { AyarlarReklam } from '@/features/directory'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ayarlar/reklam">
      <AyarlarReklam />
    </EkranKapisi>
  )
}
