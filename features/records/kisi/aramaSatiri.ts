import { aramaBaglantisi, fmtPhone } from '@/domain'
import { disariAc } from '@/platform/tarayici'

/** The row of a `SatirGrubu` that calls somebody. */
export const aramaSatiri = (telefon: string, testID?: string) =>
  ({
    alt: 'Ara',
    baslik: fmtPhone(telefon),
    onPress: () => void disariAc(aramaBaglantisi(telefon)).catch(() => {}),
    simge: 'phone.fill',
    testID,
  }) as const
