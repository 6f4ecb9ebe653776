import { ActionSheetIOS } from 'react-native'
import { okutarakSor } from './ciftDokunus'
import { ortuKalkinca } from './ortu'
import type { Soru } from './soru'

/** An alert would have a window of its own, which lies above the app lock. */
export function eminMi({ baslik, metin, eylem, vazgec = 'Vazgeç' }: Soru): Promise<boolean> {
  const sor = () =>
    new Promise<boolean>((cevap) => {
      ActionSheetIOS.showActionSheetWithOptions(
        {
          title: baslik,
          message: metin,
          options: [eylem, vazgec],
          destructiveButtonIndex: 0,
          cancelButtonIndex: 1,
        },
        (basilan) => cevap(basilan === 0),
      )
    })
  return ortuKalkinca(() => okutarakSor(sor)).catch(() => false)
}
