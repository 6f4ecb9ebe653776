import { Kontrol } from '@/features/checks'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kontrol">
      <Kontrol />
    </EkranKapisi>
  )
}
