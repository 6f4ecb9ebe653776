import { DefterBaglami } from '../cariHesap/defter'
import { HesapSayfasi } from '../cariHesap/HesapSayfasi'
import { TOPTANCI } from './defter'

export function ToptanciHesap() {
  return (
    <DefterBaglami value={TOPTANCI}>
      <HesapSayfasi />
    </DefterBaglami>
  )
}
