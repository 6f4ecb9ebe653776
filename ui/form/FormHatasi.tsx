import { cevapsiz } from '@/session'
import { hataMetni } from '../veri/hataMetni'
import { HataSatiri } from './HataSatiri'

type Props = {
  hata: unknown
  /** What a refusal means, where the server's words alone could be taken for something else. */
  olmadi?: string
}

/** The error line of a whole form; nothing without an error. */
export function FormHatasi({ hata, olmadi }: Props) {
  if (!hata) return null
  const metin = hataMetni(hata)
  return <HataSatiri>{olmadi && !cevapsiz(hata) ? `${olmadi}: ${metin}` : metin}</HataSatiri>
}
