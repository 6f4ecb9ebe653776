import { ODEME_ADI, ODEME_YOLLARI, type OdemeYolu } from '@/domain'

/** Four of them have to share a line. */
const KISA_ADI: Readonly<Record<OdemeYolu, string>> = { ...ODEME_ADI, havale: 'Havale' }

/** How a repair is paid. Each choice adds its key to `testID`. */
export const odemeSecenekleri = (testID: string) =>
  ODEME_YOLLARI.map((id) => ({ id, ad: KISA_ADI[id], testID: `${testID}-${id}` }))
