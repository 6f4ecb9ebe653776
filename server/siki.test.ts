import { expect, it } from 'vitest'
import type { ZodType } from 'zod'
import { type Alanlar, CAGRILAR, cagriBul, govdeAlanlari, semaAlanlari } from '@/contract'
import { AILELER } from './aileler'
import { listeyeTut } from './siki'
import { Yollar } from './yollar'

it('takes and gives only what is listed, and refuses what holds already', async () => {
  const gelenler: unknown[] = []
  const atilanlar: string[] = []
  const arayuz = listeyeTut(
    {
      fetch: async (istek) => {
        gelenler.push([new URL(istek.url).search, await istek.text()])
        const moves = [{ id: 'h1', ticket: { id: 't1', renk: 'mavi' } }]
        return Response.json({ qty: 15, product: { name: 'Kılıf', raf: 4 }, moves })
      },
    },
    { listedeYok: (ne) => atilanlar.push(ne) },
  )
  const iste = async (method: string, yol: string, govde?: object) => {
    const headers = { 'content-type': 'application/json' }
    const istek = new Request(`http://dukkan/api/shops/s1${yol}`, {
      method,
      ...(govde && { headers, body: JSON.stringify(govde) }),
    })
    const cevap = await arayuz.fetch(istek)
    return cevap.ok ? cevap.json() : cevap.status
  }

  expect(await iste('POST', '/stok/urun/u1/giris', { id: 'g1', qty: 5 })).toEqual({ qty: 15 })
  expect(await iste('GET', '/stok/urun/u1?renk=mavi')).toEqual({
    product: { name: 'Kılıf' },
    moves: [{ id: 'h1', ticket: { id: 't1' } }],
  })
  expect(await iste('GET', '/stok/raflar')).toBe(404)
  expect(gelenler).toEqual([
    ['', '{"qty":5}'],
    ['', ''],
  ])
  expect(atilanlar).toContain('GET /shops/:shop/stok/urun/:product > moves.ticket.renk')

  const kasaya = () => iste('POST', '/toptanci/t1/hareket/h1/kasa', { method: 'nakit' })
  expect([await kasaya(), await kasaya()]).toEqual([{ moves: [{ id: 'h1' }] }, 409])
  // Undone meanwhile, it may be done again.
  await iste('POST', '/toptanci/t1/hareket/h1/iptal', { reason: 'diger' })
  expect(await kasaya()).toEqual({ moves: [{ id: 'h1' }] })
})

/** What a schema lets through beside the fields that are listed. */
function fazlalar(sema: ZodType, listedeki: Alanlar): string[] {
  const bul = (alinan: Alanlar, listede: Alanlar): string[] => {
    if (listede === '*') return []
    if (alinan === '*') return ['*']
    return [...alinan].flatMap(([ad, altlari]) => {
      const yeri = listede.get(ad)
      return yeri ? bul(altlari.alanlar, yeri.alanlar).map((alt) => `${ad}.${alt}`) : [ad]
    })
  }
  return bul(semaAlanlari(sema), listedeki)
}

it('has nothing in the local server that the real one lacks', () => {
  const yollar = new Yollar()
  for (const aile of AILELER) aile.yollar(yollar)
  const fazla = yollar.kayitlar.flatMap(({ metot, yol, kural: { govde, sorgu } }) => {
    const cagri = cagriBul(CAGRILAR, metot, yol)
    if (!cagri) return [yol]
    const alanlar = [
      ...(govde ? fazlalar(govde, govdeAlanlari(cagri)) : []),
      ...(sorgu ? fazlalar(sorgu, cagri.sorgu) : []),
    ]
    return alanlar.map((alan) => `${metot} ${yol} ${alan}`)
  })
  // Pages of the sign-in provider, which the app only opens.
  expect(fazla).toEqual(['/auth/oauth/sayfa', '/auth/oauth/secim'])
})
