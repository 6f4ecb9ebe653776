import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/imei/ag">
      <HenuzYok ekran="ImeiAg" />
    </EkranKapisi>
  )
}
