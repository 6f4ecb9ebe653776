import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/kar">
      <HenuzYok ekran="Kar" />
    </EkranKapisi>
  )
}
