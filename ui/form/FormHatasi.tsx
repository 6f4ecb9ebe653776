import { hataMetni } from '../veri/hataMetni'
import { HataSatiri } from './HataSatiri'

/** The error line of a whole form; nothing without an error. */
export function FormHatasi({ hata }: { hata: unknown }) {
  return hata ? <HataSatiri>{hataMetni(hata)}</HataSatiri> : null
}
