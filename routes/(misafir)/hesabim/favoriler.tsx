import { Favoriler } from '@/features/directory'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hesabim/favoriler">
      <Favoriler />
    </EkranKapisi>
  )
}
