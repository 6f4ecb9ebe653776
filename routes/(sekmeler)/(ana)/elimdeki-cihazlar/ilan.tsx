import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/elimdeki-cihazlar/ilan">
      <HenuzYok ekran="IlanMetni" />
    </EkranKapisi>
  )
}
