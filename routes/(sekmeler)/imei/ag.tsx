import { ImeiAg } from '@/features/checks'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/imei/ag">
      <ImeiAg />
    </EkranKapisi>
  )
}
