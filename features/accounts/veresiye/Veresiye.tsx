import { DefterBaglami } from '../cariHesap/defter'
import { HesapListesi } from '../cariHesap/HesapListesi'
import { VERESIYE } from './defter'

export function Veresiye() {
  return (
    <DefterBaglami value={VERESIYE}>
      <HesapListesi />
    </DefterBaglami>
  )
}
