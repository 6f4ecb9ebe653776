import { expect, it } from 'vitest'
import { atananMetni, kendiAtamam } from './atama'
import {
  servisBaglamaOnayi,
  servisUyelikCagrisi,
  uygulamaMusteriMetni,
} from './musteri/musteriMetni'
import { musteriOnayiEtiketi } from './musteri/musteriOnayi'
import { servisPanosu } from './pano'

it.each([
  [null, 'ben', 'Atanmadı', 'al'],
  ['ben', 'ben', 'Sizde', 'birak'],
  ['ali', 'ben', 'Teknisyen · Ali', null],
  ['eski', 'ben', 'Başka personelde', null],
  [null, undefined, 'Atanmadı', null],
])('a repair of %j is for %j: %s', (atanan, kendisi, metin, eylem) => {
  const etiket = (id: string) => (id === 'ali' ? 'Teknisyen · Ali' : null)
  expect(atananMetni(atanan, kendisi, etiket)).toBe(metin)
  expect(kendiAtamam(atanan, kendisi)).toBe(eylem)
})

it('shows the tile of other workshops only while a phone is there', () => {
  const kutular = (...durumlar: Parameters<typeof servisPanosu>[0]) =>
    servisPanosu(durumlar).map(({ durum, sayi }) => `${durum} ${sayi}`)
  expect(kutular('hazir', 'iptal', 'hazir')).toEqual([
    'alindi 0',
    'inceleniyor 0',
    'onay_bekliyor 0',
    'parca_bekliyor 0',
    'tamirde 0',
    'hazir 2',
  ])
  expect(kutular('dis_serviste')).toContain('dis_serviste 1')
})

const ESKI = 'Müşterinin eski kararı'

it.each([
  ['tamirde', { decision: 'approved' }, 'Müşteri onayladı', /^1\.500,00 ₺ · 5 Mar 10:30$/],
  ['onay_bekliyor', { decision: 'rejected' }, 'Müşteri onaylamadı', /10:30$/],
  // The price has changed since.
  ['onay_bekliyor', { valid: false }, ESKI, /değişti · müşteriye haber verip yeniden sorun$/],
  ['tamirde', { valid: false }, ESKI, /durumu “Fiyat onayı bekleniyor” yapın$/],
  ['hazir', { valid: false }, ESKI, /teslimden önce müşteriyle konuşun$/],
  ['teslim_edildi', { valid: false }, ESKI, /değişti$/],
] as const)('reads in the status %j the decision %j as %j', (durum, karar, ad, alt) => {
  const at = '2026-03-05T07:30:00Z'
  const onay = { valid: true, decision: 'approved', totalTry: '1500.00', at, ...karar } as const
  expect(musteriOnayiEtiketi(onay, durum, at)).toMatchObject({
    ad,
    alt: expect.stringMatching(alt),
  })
})

it.each([
  ['inceleniyor', /haber verilir\. Bağı/, /haber veririz/],
  ['hazir', /seçerseniz görür\. Bağı/, /hesabınızda durur/],
  ['iade', /seçerseniz görür\. Bağı/, /hesabınızda durur/],
] as const)('promises news of a repair that is %j only if there is any', (durum, onay, cagri) => {
  expect(servisBaglamaOnayi(durum)).toMatch(onay)
  expect(servisUyelikCagrisi(durum)).toMatch(cagri)
})

it.each([
  [{ total: 0, last30d: 0 }, /^Fişteki kodla telefonunu/],
  [{ total: 5, last30d: 0 }, /^Fişteki kodla bağlandılar/],
  [{ total: 5, last30d: 2 }, /^Son 30 günde 2 yeni\. Fişteki/],
])('tells of %j customers in the app', (sayilar, alt) => {
  expect(uygulamaMusteriMetni(sayilar).alt).toMatch(alt)
})
