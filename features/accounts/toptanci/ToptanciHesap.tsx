import { DefterBaglami } from '../hesap/defter'
import { HesapSayfasi } from '../hesap/HesapSayfasi'
import { TOPTANCI } from './defter'

export function ToptanciHesap() {
  return (
    <DefterBaglami value={TOPTANCI}>
      <HesapSayfasi />
    </DefterBaglami>
  )
}
