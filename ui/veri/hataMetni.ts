import { recoveryErrorText } from '@/crypto'
import { ApiHatasi, DepoHatasi } from '@/session'

/** What the user reads, whatever has failed. */
export function hataMetni(hata: unknown): string {
  if (hata instanceof ApiHatasi || hata instanceof DepoHatasi) return hata.message
  return recoveryErrorText(hata, 'telefon') ?? 'Beklenmeyen bir hata oluştu.'
}

/** The server's field errors by form field: `items.0.name` belongs to `items`. */
export function alanHatalari(hata: unknown): Record<string, string> {
  if (!(hata instanceof ApiHatasi)) return {}
  return Object.fromEntries(
    hata.alanlar.map(({ path, message }) => [path.split('.', 1)[0], message]),
  )
}
