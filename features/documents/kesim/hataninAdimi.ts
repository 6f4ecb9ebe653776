import { sorguYenilenmeli } from '@/domain'
import { ApiHatasi } from '@/session'

/** The step where a refusal can be dealt with. */
export function hataninAdimi(hata: unknown): 'secim' | 'imei' | 'imza' {
  if (!(hata instanceof ApiHatasi)) return 'imza'
  if (sorguYenilenmeli(hata.kod)) return 'imei'
  return hata.kod === 'stokta_yok' ? 'secim' : 'imza'
}
