import { DefterBaglami } from '../cariHesap/defter'
import { HesapSayfasi } from '../cariHesap/HesapSayfasi'
import { VERESIYE } from './defter'
import { Hatirlat } from './Hatirlat'

export function VeresiyeHesap() {
  return (
    <DefterBaglami value={VERESIYE}>
      <HesapSayfasi ek={(hesap) => <Hatirlat hesap={hesap} />} />
    </DefterBaglami>
  )
}
