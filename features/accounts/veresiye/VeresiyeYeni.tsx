import { DefterBaglami } from '../cariHesap/defter'
import { YeniHesap } from '../cariHesap/YeniHesap'
import { VERESIYE } from './defter'

export function VeresiyeYeni() {
  return (
    <DefterBaglami value={VERESIYE}>
      <YeniHesap />
    </DefterBaglami>
  )
}
