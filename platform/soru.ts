/** The system's own dialog, for questions that must be answered before anything is lost. */
import { Alert } from 'react-native'
import { okutarakSor } from './ciftDokunus'
import { ortuKalkinca } from './ortu'

export type Soru = {
  baslik: string
  metin: string
  /** The button that goes ahead. */
  eylem: string
  vazgec?: string
}

/** Whether the user wants to go ahead. */
export function eminMi(soru: Soru): Promise<boolean> {
  return ortuKalkinca(() => okutarakSor(() => sor(soru))).catch(() => false)
}

function sor({ baslik, metin, eylem, vazgec = 'Vazgeç' }: Soru): Promise<boolean> {
  return new Promise((cevap) => {
    Alert.alert(
      baslik,
      metin,
      [
        { text: vazgec, style: 'cancel', onPress: () => cevap(false) },
        { text: eylem, style: 'destructive', onPress: () => cevap(true) },
      ],
      { cancelable: true, onDismiss: () => cevap(false) },
    )
  })
}
