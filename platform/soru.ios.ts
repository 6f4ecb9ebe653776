import { ActionSheetIOS, Platform } from 'react-native'
import { okutarakSor } from './ciftDokunus'
import { sirayla } from './ortu'
import type { Soru } from './soru'

/** From this version on, iPhones leave out the button that is named as the one that cancels. */
const VAZGEC_GIZLER = Number.parseFloat(String(Platform.Version)) >= 26

/** An alert would have a window of its own, which lies above the app lock. */
export function eminMi({
  baslik,
  metin,
  eylem,
  zararsiz,
  vazgec = eylem ? 'Vazgeç' : 'Tamam',
}: Soru): Promise<boolean> {
  const sor = () =>
    new Promise<boolean>((cevap) => {
      ActionSheetIOS.showActionSheetWithOptions(
        {
          title: baslik,
          message: metin,
          options: eylem ? [eylem, vazgec] : [vazgec],
          destructiveButtonIndex: eylem && !zararsiz ? 0 : undefined,
          cancelButtonIndex: VAZGEC_GIZLER ? undefined : eylem ? 1 : 0,
        },
        (basilan) => cevap(eylem !== undefined && basilan === 0),
      )
    })
  return sirayla(() => okutarakSor(sor)).catch(() => false)
}
