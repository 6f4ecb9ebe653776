import type { Soru } from './soru'

export async function eminMi({ baslik, metin }: Soru): Promise<boolean> {
  return confirm(`${baslik}\n\n${metin}`)
}
