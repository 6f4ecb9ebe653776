import { useEffect } from 'react'
import { AccessibilityInfo } from 'react-native'
import { hataMetni } from './hataMetni'
import { Metin } from './Metin'

/** The error line of a whole form; nothing without an error. */
export function FormHatasi({ hata }: { hata: unknown }) {
  // Phones don't read an alert aloud by themselves.
  useEffect(() => {
    if (hata) AccessibilityInfo.announceForAccessibility(hataMetni(hata))
  }, [hata])
  return hata ? (
    <Metin role="alert" tur="hata">
      {hataMetni(hata)}
    </Metin>
  ) : null
}
