import { ApiHatasi } from './apiHatasi'

type Kimlikli = { id?: unknown; product?: { id?: unknown } } | null | undefined

/** What a read gives. A record is asked for by its id: a reply that names another one is none. */
export function istenen(yontem: string, yol: string, cevap: unknown): unknown {
  const kayit = cevap as Kimlikli
  const id = kayit?.id ?? kayit?.product?.id
  if (yontem !== 'GET' || typeof id !== 'string') return cevap
  const kimlik = encodeURIComponent(id).toLowerCase()
  if (yol.toLowerCase().split(/[/?]/).includes(kimlik)) return cevap
  throw new ApiHatasi(
    503,
    'baska_kayit',
    'Sunucu başka bir kaydı gönderdi. Birkaç saniye sonra tekrar deneyin.',
  )
}
