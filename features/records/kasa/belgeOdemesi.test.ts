import { expect, it } from 'vitest'
import { ApiHatasi, type Istemci } from '@/session'
import { belgeyiKasayaIsle } from './belgeOdemesi'

const cevapYok = new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
const ret = (kod: string) => new ApiHatasi(409, kod, 'Olmaz.')
/** Another phone had posted the document, and its customer had paid by card. */
const HAREKET = { id: 'h', method: 'kart', dir: 'giris', amountTry: '100.00' }

const BELGE = 'belge nakit'
const KAPORA = 'kapora kart'

it.each([
  ['asks again after a lost answer', [cevapYok, HAREKET, {}], [BELGE, BELGE, KAPORA], HAREKET],
  ['posts no deposit without its sale', [ret('gun_kapali')], [BELGE], 'gun_kapali'],
  ['needs no open deposit', [HAREKET, ret('kapora_kasada_yok')], [BELGE, KAPORA], HAREKET],
  ['tells of a refused deposit', [HAREKET, ret('gun_kapali')], [BELGE, KAPORA], 'gun_kapali'],
  [
    'repeats both when the deposit’s answer got lost',
    [HAREKET, cevapYok, HAREKET, ret('kapora_kasada_yok')],
    [BELGE, KAPORA, BELGE, KAPORA],
    HAREKET,
  ],
])('%s', async (_, cevaplar, beklenen, sonuc) => {
  const istekler: string[] = []
  const post = async (yol: string, govde: { method: string }) => {
    istekler.push(`${yol.split('/').at(-1)} ${govde.method}`)
    const cevap = cevaplar[istekler.length - 1]
    if (cevap instanceof ApiHatasi) throw cevap
    return cevap
  }
  const odeme = { refId: 'b', kaporalar: ['k'] }
  const islem = belgeyiKasayaIsle({ post } as unknown as Istemci, 'i', odeme, 'nakit')
  expect(await islem.catch(({ kod }) => kod)).toEqual(sonuc)
  expect(istekler).toEqual(beklenen)
})
