import { DefterBaglami } from '../hesap/defter'
import { HesapListesi } from '../hesap/HesapListesi'
import { TOPTANCI } from './defter'

export function Toptanci() {
  return (
    <DefterBaglami value={TOPTANCI}>
      <HesapListesi />
    </DefterBaglami>
  )
}
