import { DefterBaglami } from '../hesap/defter'
import { YeniHesap } from '../hesap/YeniHesap'
import { TOPTANCI } from './defter'

export function ToptanciYeni() {
  return (
    <DefterBaglami value={TOPTANCI}>
      <YeniHesap />
    </DefterBaglami>
  )
}
