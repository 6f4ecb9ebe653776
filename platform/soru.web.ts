import { ortuKalkinca } from './ortu'
import type { Soru } from './soru'

export function eminMi({ baslik, metin, eylem }: Soru): Promise<boolean> {
  const yazi = `${baslik}\n\n${metin}`
  return ortuKalkinca(async () => {
    if (eylem) return confirm(yazi)
    alert(yazi)
    return false
  }).catch(() => false)
}
