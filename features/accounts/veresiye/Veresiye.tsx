import { DefterBaglami } from '../hesap/defter'
import { HesapListesi } from '../hesap/HesapListesi'
import { VERESIYE } from './defter'

export function Veresiye() {
  return (
    <DefterBaglami value={VERESIYE}>
      <HesapListesi />
    </DefterBaglami>
  )
}
