import { ModulSayfasi } from '@/features/home'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/modul">
      <ModulSayfasi />
    </EkranKapisi>
  )
}
