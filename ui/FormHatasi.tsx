import { HataSatiri } from './HataSatiri'
import { hataMetni } from './hataMetni'

/** The error line of a whole form; nothing without an error. */
export function FormHatasi({ hata }: { hata: unknown }) {
  return hata ? <HataSatiri>{hataMetni(hata)}</HataSatiri> : null
}
