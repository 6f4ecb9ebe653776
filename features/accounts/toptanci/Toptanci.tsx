import { DefterBaglami } from '../cariHesap/defter'
import { HesapListesi } from '../cariHesap/HesapListesi'
import { TOPTANCI } from './defter'

export function Toptanci() {
  return (
    <DefterBaglami value={TOPTANCI}>
      <HesapListesi />
    </DefterBaglami>
  )
}
