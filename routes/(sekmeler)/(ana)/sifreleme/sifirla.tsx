import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/sifreleme/sifirla">
      <HenuzYok ekran="SifrelemeSifirla" />
    </EkranKapisi>
  )
}
