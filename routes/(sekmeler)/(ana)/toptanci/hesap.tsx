import { EkranKapisi, HenuzYok } from '@/shell'

export default function Rota() {
  return (
    <EkranKapisi yol="/toptanci/hesap">
      <HenuzYok ekran="ToptanciHesap" />
    </EkranKapisi>
  )
}
