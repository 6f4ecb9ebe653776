import { Toptanci } from '@/features/accounts'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/toptanci">
      <Toptanci />
    </EkranKapisi>
  )
}
