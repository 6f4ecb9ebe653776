import { expect, it } from 'vitest'
import { ApiHatasi, birKez, type Istemci } from '@/session'
import { belgeyiKasayaIsle } from './belgeOdemesi'

const cevapYok = new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
const ret = (kod: string) => new ApiHatasi(409, kod, 'Olmaz.')
/** Another phone had posted the document, and its customer had paid by card. */
const HAREKET = { id: 'h', method: 'kart', dir: 'giris', amountTry: '100.00' }

const kapora = (id: string, fark: object = {}) => ({
  id,
  status: 'sold',
  saleDocId: 'b',
  cash: { deposit: true, refund: false, offset: false },
  ...fark,
})
/** Closed by whomever, on whichever phone. */
const KAPANANLAR = [
  kapora('başkasının', { saleDocId: 'c' }),
  kapora('düşülmüş', { cash: { deposit: true, refund: false, offset: true } }),
  kapora('kasada olmayan', { cash: { deposit: false, refund: false, offset: false } }),
  kapora('iade edilen', { status: 'refunded' }),
  kapora('k'),
]

/** The server words its refusals as it likes: the phone has to look. */
const okunan = (kapali: boolean) => async (yol: string) => {
  if (yol.endsWith('kasa/katalog')) return { today: '2027-01-02' }
  return yol.endsWith('kasa/gun/2027-01-02') ? { closed: kapali } : KAPANANLAR
}

const BELGE = 'belge nakit'
const KAPORA = 'kapora kart'

it.each([
  ['asks again after a lost answer', [cevapYok, HAREKET, {}], [BELGE, BELGE, KAPORA], HAREKET],
  ['posts no deposit without its sale', [ret('kapalı')], [BELGE], 'gun_kapali'],
  ['needs no open deposit', [HAREKET, ret('kapora_kasada_yok')], [BELGE, KAPORA], HAREKET],
  ['tells of a refused deposit', [HAREKET, ret('yetkisiz')], [BELGE, KAPORA], 'yetkisiz'],
  [
    'says that the sale stands when the day was closed before its deposit',
    [HAREKET, ret('kapalı')],
    [BELGE, KAPORA],
    'kapora_gun_kapali',
  ],
  [
    'repeats both when the deposit’s answer got lost',
    [HAREKET, cevapYok, HAREKET, ret('kapora_kasada_yok')],
    [BELGE, KAPORA, BELGE, KAPORA],
    HAREKET,
  ],
])('%s', async (_, cevaplar, beklenen, sonuc) => {
  const istekler: string[] = []
  const post = async (yol: string, govde: { method: string; reservationId?: string }) => {
    expect(govde.reservationId ?? 'k').toBe('k')
    istekler.push(`${yol.split('/').at(-1)} ${govde.method}`)
    const cevap = cevaplar[istekler.length - 1]
    if (cevap instanceof ApiHatasi) throw cevap
    return cevap
  }
  const kapali = cevaplar.some((cevap) => 'kod' in cevap && cevap.kod === 'kapalı')
  const api = { post, get: okunan(kapali) } as unknown as Istemci
  const belge = { refId: 'b', satislar: ['b'] }
  const islem = birKez(() => belgeyiKasayaIsle(api, 'i', belge, 'nakit'))
  expect(await islem.catch(({ kod }) => kod)).toEqual(sonuc)
  expect(istekler).toEqual(beklenen)
})
