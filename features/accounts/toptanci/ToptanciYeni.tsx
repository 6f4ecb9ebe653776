import { DefterBaglami } from '../cariHesap/defter'
import { YeniHesap } from '../cariHesap/YeniHesap'
import { TOPTANCI } from './defter'

export function ToptanciYeni() {
  return (
    <DefterBaglami value={TOPTANCI}>
      <YeniHesap />
    </DefterBaglami>
  )
}
