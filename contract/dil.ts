import { z } from 'zod'

const GECERSIZ = 'Geçersiz değer'

type Sorun = Parameters<z.core.$ZodErrorMap>[0]

function sorunMetni(sorun: Sorun): string {
  switch (sorun.code) {
    case 'invalid_type':
      return sorun.input === undefined || sorun.input === null ? 'Bu alan gerekli' : GECERSIZ
    case 'too_small': {
      if (sorun.origin === 'string') {
        return sorun.minimum === 1 ? 'Bu alan boş bırakılamaz' : `En az ${sorun.minimum} karakter`
      }
      if (sorun.origin === 'array') return `En az ${sorun.minimum} seçim yapın`
      return sorun.inclusive
        ? `En az ${sorun.minimum} olmalı`
        : `Değer ${sorun.minimum} üzerinde olmalı`
    }
    case 'too_big':
      if (sorun.origin === 'string') return `En çok ${sorun.maximum} karakter`
      if (sorun.origin === 'array') return `En çok ${sorun.maximum} seçim yapılabilir`
      return `En çok ${sorun.maximum} olabilir`
    case 'invalid_value':
      return 'Geçersiz seçim'
    case 'unrecognized_keys':
      return `Bilinmeyen alan: ${sorun.keys.join(', ')}`
    default:
      return GECERSIZ
  }
}

/**
 * Gives the validator's own messages in Turkish. They reach users under the form's fields, wherever
 * a schema has no text of its own. The server calls this once, before it checks anything.
 */
export function dogrulayiciyiTurkceYap(): void {
  z.config({ localeError: sorunMetni })
}
