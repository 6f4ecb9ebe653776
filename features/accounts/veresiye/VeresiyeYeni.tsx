import { DefterBaglami } from '../hesap/defter'
import { YeniHesap } from '../hesap/YeniHesap'
import { VERESIYE } from './defter'

export function VeresiyeYeni() {
  return (
    <DefterBaglami value={VERESIYE}>
      <YeniHesap />
    </DefterBaglami>
  )
}
