import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/hat/mutabakat">
      <HenuzYok ekran="HatMutabakat" />
    </EkranKapisi>
  )
}
