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
    // The keyboard lies above it, and would go on typing into the field underneath.
    if (acik) Keyboard.dismiss()
  }, [acik])
  return acik && <FullWindowOverlay>{children}</FullWindowOverlay>
}
