/** The system's own dialog, for questions that must be answered before anything is lost. */
import { Alert } from 'react-native'
import { okutarakSor } from './ciftDokunus'
import { sirayla } from './ortu'

export type Soru = {
  baslik: string
  metin: string
  /** The button that goes ahead; none where the user only has to know. */
  eylem?: string
  /** Nothing goes with it, so no phone shows it in red. */
  zararsiz?: boolean
  vazgec?: string
}

/** Whether the user wants to go ahead. */
export function eminMi(soru: Soru): Promise<boolean> {
  return sirayla(() => okutarakSor(() => sor(soru))).catch(() => false)
}

function sor({
  baslik,
  metin,
  eylem,
  zararsiz,
  vazgec = eylem ? 'Vazgeç' : 'Tamam',
}: Soru): Promise<boolean> {
  return new Promise((cevap) => {
    const style = zararsiz ? 'default' : 'destructive'
    const git = { text: eylem, style, onPress: () => cevap(true) } as const
    Alert.alert(
      baslik,
      metin,
      [{ text: vazgec, style: 'cancel', onPress: () => cevap(false) }, ...(eylem ? [git] : [])],
      { cancelable: true, onDismiss: () => cevap(false) },
    )
  })
}
