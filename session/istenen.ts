import { CAGRILAR, cagriBul } from '@/contract/metinler'
import { ApiHatasi } from './apiHatasi'

type Kimlikli = { id?: unknown; product?: { id?: unknown } } | null | undefined

/**
 * What a read gives. A record is asked for by its id: a reply that names another one is none. Servers may give
 * other things ids of their own, so only those count that the table of calls lists.
 */
export function istenen(yontem: string, yol: string, cevap: unknown): unknown {
  const id = yontem === 'GET' ? kimligi(yol, cevap as Kimlikli) : undefined
  if (typeof id !== 'string') return cevap
  const kimlik = encodeURIComponent(id).toLowerCase()
  if (yol.toLowerCase().split(/[/?]/).includes(kimlik)) return cevap
  throw new ApiHatasi(
    503,
    'baska_kayit',
    'Sunucu başka bir kaydı gönderdi. Birkaç saniye sonra tekrar deneyin.',
  )
}

function kimligi(yol: string, kayit: Kimlikli): unknown {
  const cevap = cagriBul(CAGRILAR, 'GET', yol.replace(/\?.*/, ''))?.cevap
  if (!cevap || cevap === 'dosya' || cevap.alanlar === '*') return undefined
  if (cevap.alanlar.has('id')) return kayit?.id
  return cevap.alanlar.has('product') ? kayit?.product?.id : undefined
}
