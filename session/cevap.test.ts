import { expect, it } from 'vitest'
import { cevabiOku, govdeyiAl } from './cevap'

const ID = '0b5e1a3c-9d2f-4c8e-8a71-2f6d3b9c4e50'
const BUYUK = ID.toUpperCase()

async function oku(cagri: string, cevap: Response) {
  const [yontem = '', yol = ''] = cagri.split(' ')
  return cevabiOku(yontem, yol, await govdeyiAl(cevap, () => {}))
}

it.each<[string, unknown, unknown]>([
  ['GET /me/shops', {}, { shops: [] }],
  ['GET /shops/d1/garanti', null, []],
  // Lists, values and records that an entry lacks. What this version doesn't know stays as it is.
  [
    'GET /shops/d1/kapora?durum=active',
    [{ id: BUYUK, depositTry: '150', priceTry: 1200.5, yeni: null }],
    [
      expect.objectContaining({
        id: ID,
        depositTry: '150.00',
        priceTry: '1200.50',
        cash: null,
        saleDocId: null,
        yeni: null,
      }),
    ],
  ],
  [
    'GET /public/fiyat/sifir',
    { items: [{ offers: [{ store: 'B', priceTry: '9.5000' }], colors: null }] },
    {
      items: [
        {
          brand: null,
          model: null,
          storageGb: null,
          offers: [
            { store: 'B', priceTry: '9.50', observedAt: null, fresh: null, url: null, color: null },
          ],
          official: null,
          colors: [],
          modelColors: [],
          releaseDate: null,
        },
      ],
    },
  ],
  // Only the owner gets the operators, and targets aren't always amounts.
  [
    'GET /shops/d1/operator/mutabakat/2027-01',
    { owner: false, staff: [{ userId: BUYUK, earned: '-5' }] },
    {
      owner: false,
      staff: [{ userId: ID, phone: null, owner: null, earned: '-5.00', paid: null, entries: [] }],
    },
  ],
  ['PUT /shops/d1/operator/tablo/2027-01', { rows: 3 }, { rows: 3, filled: null }],
  // The rate of the dollar has more decimals.
  [
    'GET /shops/d1/price-suggestions/rate',
    { rate: { usdTry: '43.5', isFallback: false } },
    { rate: { usdTry: '43.5', source: null, isFallback: false, receivedAt: null } },
  ],
  ['POST /shops/d1/satis', { id: BUYUK, satir: [{ id: BUYUK }] }, { id: ID, satir: [{ id: ID }] }],
  ['POST /shops/d1/kasa/kategori', { id: 'k' }, { id: 'k' }],
])('%s: %j', async (cagri, gelen, tam) => {
  expect(await oku(cagri, Response.json(gelen))).toEqual(tam)
})

const sayfa = (status: number) =>
  new Response('<html>Bakımdayız</html>', { status, headers: { 'content-type': 'text/html' } })
const json = (metin: string, status = 200) =>
  new Response(metin, { status, headers: { 'content-type': 'application/json' } })
const bos = (status: number) => new Response(null, { status })

const SORGU = 'POST /shops/d1/imei-lookups'
const BILDIRIM = 'POST /shops/d1/notifications/read'
const LOGO = 'GET /shops/d1/logo'

it.each<[string, Response, number | 'olur']>([
  [SORGU, json('{"lookupId":"a","matched":false}'), 'olur'],
  [SORGU, json('{"lookupId":"a"}'), 503],
  [SORGU, json('{"lookupId":"a","matched":fal'), 503],
  [SORGU, json('"ok"'), 503],
  [SORGU, json('[]'), 503],
  [SORGU, sayfa(200), 503],
  [SORGU, bos(204), 503],
  [SORGU, sayfa(403), 503],
  [SORGU, json('{"error":{}}', 403), 403],
  [SORGU, bos(401), 401],
  [SORGU, json('{"error":{"co', 401), 503],
  ['POST /auth/refresh', json('{}'), 503],
  ['POST /auth/refresh', sayfa(401), 503],
  ['GET /shops/d1/servis', json('{}'), 'olur'],
  ['GET /shops/d1/kapora', json('{}'), 503],
  // Nothing has to come back, but if something does, the shop server sent it.
  [BILDIRIM, bos(204), 'olur'],
  [BILDIRIM, bos(200), 'olur'],
  [BILDIRIM, json(''), 'olur'],
  [BILDIRIM, json('{"ok":true}'), 'olur'],
  [BILDIRIM, sayfa(200), 503],
  [LOGO, new Response(new Uint8Array([1])), 'olur'],
  [LOGO, sayfa(200), 503],
  [LOGO, json('{}'), 503],
  // Said by a gateway in front of the server.
  ['POST /shops/d1/files', sayfa(413), 413],
  [BILDIRIM, sayfa(504), 504],
])('%s, case %#: %s', async (cagri, cevap, beklenen) => {
  const sonuc = oku(cagri, cevap).then(
    () => 'olur',
    ({ durum }) => durum,
  )
  expect(await sonuc).toBe(beklenen)
})
