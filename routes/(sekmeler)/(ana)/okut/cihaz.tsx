import { OkutCihaz } from '@/features/home'
import { EkranKapisi } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/okut/cihaz">
      <OkutCihaz />
    </EkranKapisi>
  )
}
