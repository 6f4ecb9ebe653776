import { ortuKalkinca } from './ortu'
import type { Soru } from './soru'

export function eminMi({ baslik, metin }: Soru): Promise<boolean> {
  return ortuKalkinca(async () => confirm(`${baslik}\n\n${metin}`)).catch(() => false)
}
