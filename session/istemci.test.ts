import { afterEach, describe, expect, it, vi } from 'vitest'
import { saatiDuy, suAn } from '@/domain'
import { ApiHatasi } from './apiHatasi'
import { istemciKur } from './istemci'

type Gelen = { yol: string; jeton: string | null; tur: string | null; govde: unknown }
type Yanit = (gelen: Gelen, iptal: AbortSignal) => Response | Promise<Response>

const jetonlar = (no: number) => ({
  accessToken: `erisim-${no}`,
  accessExpiresInSec: 900,
  refreshToken: `yenileme-${no}`,
})

/** A client on a phone that holds "yenileme-0", and what reached its server. */
function kur(yanitla: Yanit, { kayitli = 'yenileme-0' as string | null, zamanAsimiMs = 20 } = {}) {
  const gelenler: Gelen[] = []
  const depo = { deger: kayitli }
  const oturumDustu = vi.fn()
  const api = istemciKur({
    tabanUrl: 'https://sunucu.test',
    depo: {
      oku: async () => depo.deger,
      yaz: async (deger) => {
        depo.deger = deger
      },
    },
    oturumDustu,
    zamanAsimiMs,
    fetchImpl: async (adres, { headers, body, signal } = {}) => {
      const basliklar = new Headers(headers)
      const gelen = {
        yol: String(adres).replace('https://sunucu.test', ''),
        jeton: basliklar.get('authorization'),
        tur: basliklar.get('content-type'),
        govde: typeof body === 'string' ? JSON.parse(body) : body,
      }
      gelenler.push(gelen)
      return yanitla(gelen, signal as AbortSignal)
    },
  })
  return { api, depo, oturumDustu, gelenler, yollar: () => gelenler.map(({ yol }) => yol) }
}

/** Renews whatever token it is shown and answers every other call. */
const saglam: Yanit = ({ yol }) =>
  yol === '/auth/refresh' ? Response.json(jetonlar(1)) : Response.json({ yol })

/** Never answers; like a real transport, it ends when the request is aborted. */
const cevapsiz = (_: Gelen, iptal: AbortSignal) =>
  new Promise<Response>((_, reject) => iptal.addEventListener('abort', () => reject(iptal.reason)))

/** Sends the head and then no body. */
const govdesiz = (_: Gelen, iptal: AbortSignal) =>
  new Response(
    new ReadableStream({
      start: (akis) => iptal.addEventListener('abort', () => akis.error(iptal.reason)),
    }),
    { headers: { 'content-type': 'application/json' } },
  )

const kesik = () =>
  new Response(new ReadableStream({ start: (akis) => akis.error(new TypeError('reset')) }), {
    headers: { 'content-type': 'application/json' },
  })

function beklet() {
  let birak = (_: Response) => {}
  const cevap = new Promise<Response>((resolve) => {
    birak = resolve
  })
  return { cevap, birak }
}

const SAAT = 3_600_000

const kodu = (is: Promise<unknown>) => is.then(() => null).catch((hata) => hata.kod)

afterEach(() => vi.useRealTimers())

const html = (status: number) =>
  new Response('<html>', { status, headers: { 'content-type': 'text/html' } })
const GENEL = 'Beklenmeyen bir hata oluştu.'
const GECICI = 'Sunucu şu an yanıt vermiyor. Birkaç saniye sonra tekrar deneyin.'
const ULASILAMADI = 'Sunucuya ulaşılamadı. İnternet bağlantınızı kontrol edin.'
const alanlar = [{ path: 'phone', message: 'Numara geçersiz.' }]

it.each<[string, Yanit, Partial<ApiHatasi>]>([
  [
    'the server names code, text and fields',
    () =>
      Response.json(
        { error: { code: 'dolu', message: 'Kasa dolu.', fields: alanlar } },
        { status: 409 },
      ),
    { durum: 409, kod: 'dolu', message: 'Kasa dolu.', alanlar, agHatasi: false },
  ],
  [
    'an error without a text',
    () => Response.json({ error: { code: 'x', fields: alanlar } }, { status: 400 }),
    { durum: 400, kod: 'x', message: GENEL, alanlar },
  ],
  [
    'an error that names no field',
    () =>
      Response.json({ error: { code: 'x', message: 'Olmadı.', fields: null } }, { status: 400 }),
    { durum: 400, kod: 'x', message: 'Olmadı.', alanlar: [] },
  ],
  [
    'a gateway that takes no such file',
    () => html(413),
    { durum: 413, message: 'Dosya çok büyük. Daha küçük bir dosya seçin.' },
  ],
  [
    'a gateway page',
    () => html(503),
    { durum: 503, kod: 'sunucu_gecici', message: GECICI, agHatasi: true },
  ],
  ['a gateway that waited', () => html(504), { durum: 504, kod: 'sunucu_gecici', agHatasi: false }],
  [
    'a 502 that has a body of its own',
    () => Response.json({}, { status: 502 }),
    { durum: 502, kod: 'sunucu_hatasi', message: GENEL, agHatasi: true },
  ],
  ['any other page', () => html(403), { durum: 503, kod: 'sunucu_gecici', agHatasi: true }],
  ['a failure', () => Response.json({}, { status: 500 }), { durum: 500, kod: 'sunucu_hatasi' }],
  [
    'no connection',
    () => Promise.reject(new TypeError('offline')),
    { durum: 0, kod: 'ag_hatasi', message: ULASILAMADI, agHatasi: true },
  ],
  ['a body cut off by the network', kesik, { durum: 0, kod: 'ag_hatasi', message: ULASILAMADI }],
  [
    'no reply in time',
    cevapsiz,
    { durum: 0, kod: 'ag_hatasi', message: 'Sunucu zamanında yanıt vermedi. Tekrar deneyin.' },
  ],
])('turns %s into an ApiHatasi', async (_, yanitla, beklenen) => {
  const hata = await kur(yanitla)
    .api.acik('GET', '/x')
    .catch((hata) => hata)
  expect(hata).toBeInstanceOf(ApiHatasi)
  expect(hata).toMatchObject(beklenen)
})

it('gives JSON, raw bytes or nothing, as the server replies', async () => {
  const headers = { 'content-type': 'application/json' }
  const { api } = kur(({ yol }) => {
    if (yol === '/bos') return new Response(null, { status: 204, headers })
    if (yol === '/kaydedildi') return new Response('', { status: 201, headers })
    return yol === '/shops/a/logo' ? new Response(new Uint8Array([1, 2])) : Response.json({ id: 7 })
  })
  expect(await api.acik('GET', '/json')).toEqual({ id: 7 })
  expect(await api.acik('GET', '/shops/a/logo')).toEqual(new Uint8Array([1, 2]))
  expect(await api.acik('GET', '/bos')).toBeUndefined()
  expect(await api.acik('GET', '/kaydedildi')).toBeUndefined()
})

it('shows a long reply as it comes in, to whoever is signed in', async () => {
  const bayt = new TextEncoder().encode('{"ad":"Şükrü"}')
  const { readable, writable } = new TransformStream()
  const sunucu = writable.getWriter()
  const headers = { 'content-type': 'application/json' }
  const { api } = kur((gelen, iptal) =>
    gelen.yol === '/a' ? new Response(readable, { headers }) : saglam(gelen, iptal),
  )
  const gelenler: string[] = []
  const cevap = kodu(api.get('/a', { gelen: (json) => gelenler.push(json) }))
  // Both parts end within a letter.
  await sunucu.write(bayt.slice(0, 8))
  await sunucu.write(bayt.slice(8, 10))
  await vi.waitFor(() => expect(gelenler).toEqual(['{"ad":"', '{"ad":"Ş']))
  await api.girisYap(jetonlar(5))
  await sunucu.write(bayt.slice(10))
  await sunucu.close()
  expect(await cevap).toBe('oturum_gerekli')
  expect(gelenler).toHaveLength(2)
})

it('sends bodies with their content type, and open calls without a token', async () => {
  const { api, gelenler } = kur(saglam)
  await api.girisYap(jetonlar(5))
  await api.post('/a')
  await api.put('/b')
  await api.yukle('/c', new Uint8Array([3]))
  await api.acik('POST', '/d', { x: 1 })
  const jeton = 'Bearer erisim-5'
  expect(gelenler).toEqual([
    { yol: '/a', jeton, tur: 'application/json', govde: {} },
    { yol: '/b', jeton, tur: null, govde: undefined },
    { yol: '/c', jeton, tur: 'application/octet-stream', govde: new Uint8Array([3]) },
    { yol: '/d', jeton: null, tur: 'application/json', govde: { x: 1 } },
  ])
})

it('gives a call more time the more it has to send', async () => {
  const yavas: Yanit = (gelen, iptal) =>
    Promise.race([
      cevapsiz(gelen, iptal),
      new Promise<Response>((gec) => setTimeout(() => gec(Response.json('geldi')), 80)),
    ])
  const { api } = kur(yavas)
  await api.girisYap(jetonlar(5))
  expect(await kodu(api.yukle('/levha', new Uint8Array(10)))).toBe('ag_hatasi')
  expect(await api.yukle('/levha', new Uint8Array(4000))).toBe('geldi')
})

it('waits for a long reply while more of it comes, and no longer', async () => {
  const { readable, writable } = new TransformStream()
  const sunucu = writable.getWriter()
  const yaz = (metin: string) => sunucu.write(new TextEncoder().encode(metin))
  const headers = { 'content-type': 'application/json' }
  const { api } = kur(
    (_, iptal) => {
      iptal.addEventListener('abort', () => sunucu.abort(iptal.reason))
      return new Response(readable, { headers })
    },
    { zamanAsimiMs: 20_000 },
  )
  vi.useFakeTimers()
  const sonuc = vi.fn()
  void kodu(api.acik('POST', '/a')).then(sonuc)
  for (const parca of ['{"a":', '1,', '"b":']) {
    await vi.advanceTimersByTimeAsync(15_000)
    await yaz(parca)
  }
  await vi.advanceTimersByTimeAsync(15_000)
  expect(sonuc).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(6_000)
  expect(sonuc).toHaveBeenCalledWith('ag_hatasi')
})

describe('refresh', () => {
  it('serves ten calls at once after a start', async () => {
    const { api, depo, gelenler } = kur(saglam)
    await Promise.all(Array.from({ length: 10 }, (_, i) => api.get(`/${i}`)))
    expect(gelenler[0]).toMatchObject({
      yol: '/auth/refresh',
      jeton: null,
      govde: { refreshToken: 'yenileme-0' },
    })
    expect(gelenler.slice(1).map(({ jeton }) => jeton)).toEqual(Array(10).fill('Bearer erisim-1'))
    expect(depo.deger).toBe('yenileme-1')
  })

  it('comes before a token that is about to run out', async () => {
    vi.useFakeTimers({ toFake: ['Date'] })
    const { api, yollar } = kur(saglam)
    await api.girisYap(jetonlar(5))
    vi.advanceTimersByTime(869_000)
    await api.get('/a')
    vi.advanceTimersByTime(2_000)
    await api.get('/b')
    expect(yollar()).toEqual(['/a', '/auth/refresh', '/b'])
  })

  it('repeats a refused call once', async () => {
    const { api, yollar } = kur((gelen, iptal) =>
      gelen.yol === '/x'
        ? Response.json({ error: { code: 'ret' } }, { status: 401 })
        : saglam(gelen, iptal),
    )
    await api.girisYap(jetonlar(5))
    expect(await kodu(api.get('/x'))).toBe('ret')
    expect(yollar()).toEqual(['/x', '/auth/refresh', '/x'])
  })

  it('is not asked for again by a late refusal of the token before', async () => {
    const { cevap, birak } = beklet()
    const { api, gelenler } = kur((gelen, iptal) => {
      if (gelen.jeton !== 'Bearer erisim-5') return saglam(gelen, iptal)
      return gelen.yol === '/gec' ? cevap : Response.json({}, { status: 401 })
    })
    await api.girisYap(jetonlar(5))
    const gec = api.get('/gec')
    await api.get('/a')
    birak(Response.json({}, { status: 401 }))
    expect(await gec).toEqual({ yol: '/gec' })
    expect(gelenler.map(({ yol, jeton }) => [yol, jeton])).toEqual([
      ['/gec', 'Bearer erisim-5'],
      ['/a', 'Bearer erisim-5'],
      ['/auth/refresh', null],
      ['/a', 'Bearer erisim-1'],
      ['/gec', 'Bearer erisim-1'],
    ])
  })

  it('ends the session once when the server refuses it', async () => {
    const { api, depo, oturumDustu, yollar } = kur(() => Response.json({}, { status: 401 }))
    const kodlar = await Promise.all([kodu(api.get('/a')), kodu(api.get('/b'))])
    expect(kodlar).toEqual(['oturum_gerekli', 'oturum_gerekli'])
    expect(yollar()).toEqual(['/auth/refresh'])
    expect(depo.deger).toBeNull()
    expect(oturumDustu).toHaveBeenCalledOnce()
  })

  it.each([
    ['no reply', cevapsiz],
    ['a reply that stalls', govdesiz],
  ])('keeps the session after %s, and the next call tries again', async (_, takilan) => {
    let yanitla: Yanit = takilan
    const { api, depo, oturumDustu } = kur((gelen, iptal) => yanitla(gelen, iptal))
    expect(await Promise.all([kodu(api.get('/a')), kodu(api.get('/b'))])).toEqual([
      'ag_hatasi',
      'ag_hatasi',
    ])
    expect(depo.deger).toBe('yenileme-0')
    expect(oturumDustu).not.toHaveBeenCalled()
    yanitla = saglam
    expect(await api.get('/c')).toEqual({ yol: '/c' })
  })

  it('needs a stored token', async () => {
    const { api, gelenler } = kur(saglam, { kayitli: null })
    expect(await kodu(api.get('/a'))).toBe('oturum_gerekli')
    expect(gelenler).toEqual([])
  })
})

describe('an answer that comes after the session has changed', () => {
  it.each([
    ['new tokens', () => Response.json(jetonlar(1))],
    ['a refusal', () => Response.json({}, { status: 401 })],
  ])('leaves a new sign-in alone: %s', async (_, yanit) => {
    const { cevap, birak } = beklet()
    const { api, depo, oturumDustu, gelenler } = kur((gelen, iptal) =>
      gelen.yol === '/auth/refresh' ? cevap : saglam(gelen, iptal),
    )
    const eski = kodu(api.post('/eski'))
    await vi.waitFor(() => expect(gelenler).toHaveLength(1))
    await api.girisYap(jetonlar(5))
    birak(yanit())

    // The earlier user's call must not be sent in the new user's name.
    expect(await eski).toBe('oturum_gerekli')
    await api.get('/yeni')
    expect(gelenler.at(-1)).toMatchObject({ yol: '/yeni', jeton: 'Bearer erisim-5' })
    expect(gelenler).toHaveLength(2)
    expect(depo.deger).toBe('yenileme-5')
    expect(oturumDustu).not.toHaveBeenCalled()
  })

  it("lets nothing go out in the new user's name that was begun before", async () => {
    const { api, gelenler } = kur(saglam)
    await api.girisYap(jetonlar(5))
    const eski = api.buOturum()
    await api.yenile()
    expect(await eski.get('/a')).toEqual({ yol: '/a' })
    await api.girisYap(jetonlar(6))
    const gidenler = gelenler.length
    expect(await kodu(eski.post('/b'))).toBe('oturum_gerekli')
    expect(gelenler).toHaveLength(gidenler)
    expect([eski.surer(), api.buOturum().surer()]).toEqual([false, true])
  })

  it("is not taken for the new user's", async () => {
    const { cevap, birak } = beklet()
    const { api, yollar } = kur((gelen, iptal) =>
      gelen.yol === '/me/name' ? cevap : saglam(gelen, iptal),
    )
    const eski = kodu(api.post('/me/name', { name: 'Elif' }))
    await vi.waitFor(() => expect(yollar()).toContain('/me/name'))
    await api.girisYap(jetonlar(5))
    birak(Response.json({ user: { id: 'u', name: 'Elif' } }))
    expect(await eski).toBe('oturum_gerekli')
  })

  it('signs nobody in again whom the server has turned away', async () => {
    const { cevap, birak } = beklet()
    const { api, oturumDustu } = kur(({ yol }) =>
      yol === '/auth/me' ? cevap : Response.json({}, { status: 401 }),
    )
    await api.girisYap(jetonlar(5))
    const ben = kodu(api.get('/auth/me'))
    expect(await kodu(api.get('/a'))).toBe('oturum_gerekli')
    expect(oturumDustu).toHaveBeenCalledOnce()
    birak(Response.json({ user: { id: 'u', name: 'Elif' } }))
    expect(await ben).toBe('oturum_gerekli')
  })

  it('ends the newest token when the user signs out meanwhile', async () => {
    const { cevap, birak } = beklet()
    const { api, depo, oturumDustu, gelenler } = kur(({ yol }) =>
      yol === '/auth/refresh' ? cevap : new Response(null, { status: 204 }),
    )
    const bekleyen = kodu(api.get('/a'))
    await vi.waitFor(() => expect(gelenler).toHaveLength(1))
    const cikis = api.cikis()
    birak(Response.json(jetonlar(1)))
    await cikis

    expect(await bekleyen).toBe('oturum_gerekli')
    expect(gelenler.slice(1)).toMatchObject([
      { yol: '/auth/logout', govde: { refreshToken: 'yenileme-1' } },
    ])
    expect(depo.deger).toBeNull()
    expect(oturumDustu).toHaveBeenCalledOnce()
    expect(await kodu(api.get('/b'))).toBe('oturum_gerekli')
  })
})

it.each([
  ['the server itself', {}, 3 * SAAT],
  ['a cache, a moment later', { age: '10' }, 3 * SAAT + 10_000],
  ['a cache, weeks later', { age: '1814400' }, 0],
])('learns the time from %s', async (_, basliklar, beklenen) => {
  saatiDuy(Date.now(), Date.now(), Date.now())
  const date = new Date(Date.now() + 3 * SAAT).toUTCString()
  const { api } = kur(() => Response.json({}, { headers: { date, ...basliklar } }))
  await api.acik('GET', '/a')
  expect(suAn() - Date.now()).toBeCloseTo(beklenen, -4)
})

it.each([
  ['yenileme-0', ['/auth/logout']],
  [null, []],
])('signs out before the server hears of it, stored token %j', async (kayitli, beklenen) => {
  const sakli: (string | null)[] = []
  const { api, depo, oturumDustu, yollar } = kur(
    () => {
      sakli.push(depo.deger)
      return html(500)
    },
    { kayitli },
  )
  await api.cikis()
  expect(sakli).toEqual(beklenen.map(() => null))
  expect(yollar()).toEqual(beklenen)
  expect(depo.deger).toBeNull()
  expect(oturumDustu).toHaveBeenCalledOnce()
})

it.each([
  ['a part taken from stock', '/shops/s/stok/urun/u/servis', {}, 'ikinci'],
  ['a new price', '/shops/s/tamir-fiyat?x=1', { work: 'Ekran' }, 'ikinci'],
  ['a changed price', '/shops/s/tamir-fiyat', { id: 'f' }, 'ayni'],
  ['a file', '/shops/s/files', new Uint8Array(40_000), undefined],
])('tells of %s what a repeat would do', async (_, yol, govde, tekrar) => {
  const { api } = kur((gelen, iptal) => (gelen.yol === yol ? kesik() : saglam(gelen, iptal)))
  const giden = govde instanceof Uint8Array ? api.yukle(yol, govde) : api.post(yol, govde)
  const tasimaMs = govde instanceof Uint8Array ? 10_000 : expect.any(Number)
  await expect(giden).rejects.toMatchObject({ durum: 0, tekrar, tasimaMs })
})
