import { useEffect } from 'react'
import { Keyboard } from 'react-native'
import { FullWindowOverlay } from 'react-native-screens'
import type { PerdeProps } from './Perde'

/**
 * Lies above everything in the app's window. iPhones show no modal while a sheet is up, such as the
 * in-app browser or the share sheet: whoever closed the sheet would find the app open.
 */
export function Perde({ acik, children }: PerdeProps) {
  useEffect(() => {
    if (!acik) return
    // The keyboard lies above it, and would type into the field underneath. One may also ask for it later.
    Keyboard.dismiss()
    const abonelik = Keyboard.addListener('keyboardDidShow', Keyboard.dismiss)
    return () => abonelik.remove()
  }, [acik])
  return acik && <FullWindowOverlay>{children}</FullWindowOverlay>
}
