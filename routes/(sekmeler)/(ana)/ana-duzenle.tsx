import { AnaDuzenle } from '@/features/home'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/ana-duzenle">
      <AnaDuzenle />
    </EkranKapisi>
  )
}
