import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/istek">
      <HenuzYok ekran="Istek" />
    </EkranKapisi>
  )
}
