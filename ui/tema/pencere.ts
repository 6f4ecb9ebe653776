import { Appearance } from 'react-native'
import type { TemaTercihi } from '@/design'

/** A phone's window needs nothing. */
export function pencereyiHazirla() {}

/** Makes the system's own parts (keyboard, dialogs, bars) follow the user's choice. */
export function renkDuzeniSec(tercih: TemaTercihi) {
  Appearance.setColorScheme(tercih === 'system' ? 'auto' : tercih)
}
