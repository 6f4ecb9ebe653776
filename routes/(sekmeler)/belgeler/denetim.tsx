import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/belgeler/denetim">
      <HenuzYok ekran="BelgeDenetim" />
    </EkranKapisi>
  )
}
