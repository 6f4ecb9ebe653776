import { expect, it, vi } from 'vitest'
import type { auditReportHtml, DenetimBilgisi, TradeDoc } from '@/domain'
import type { Anahtarlik } from '@/features/keys'
import { ApiHatasi, type Istemci } from '@/session'
import { denetimHazirla, yeniCikti } from './denetimCiktisi'

const ESKI = 'belge-30'
const BOZUK = 'belge-31'

vi.mock('@/platform/yazdir', () => ({ pdfUret: async (html: string) => html }))
vi.mock('../pdf', () => ({
  pdfGirdisi: async (_: unknown, doc: TradeDoc) => {
    if ([ESKI, BOZUK].includes(doc.id)) throw new Error('unknown_key_version')
    const payload = { party: { tcNo: '', phone: '', birthDate: '' }, device: {} }
    return { doc, payload, signatureDataUri: 'x'.repeat(1_000_000) }
  },
}))
vi.mock('@/domain', async (asil) => ({
  ...(await asil<object>()),
  auditReportHtml: async (...[, bilgi, girdiler, , ara]: Parameters<typeof auditReportHtml>) => {
    await ara(girdiler.length)
    return { bilgi, belgeler: girdiler.map((girdi) => ('doc' in girdi ? girdi.doc.id : '')) }
  },
}))

/** A shop that has issued a document every six hours up to the end of March. */
function dukkan() {
  const son = Date.parse('2026-04-01T00:00:00+03:00') - 1
  const belgeler = Array.from({ length: 500 }, (_, sira) => ({
    id: `belge-${sira}`,
    docNo: `A-${sira}`,
    createdAt: new Date(son - sira * 6 * 3_600_000).toISOString(),
    status: sira === 3 ? 'purged' : 'issued',
    deviceCount: null,
    encPayload: `belge-${sira}`,
  }))
  const kayitlar: unknown[] = []
  const acilanlar: string[] = []
  const hat = { kopuk: false }
  let istekSayisi = 0
  const api = {
    async get(adres: string) {
      istekSayisi += 1
      // The connection breaks now and then.
      if (hat.kopuk || istekSayisi % 7 === 0)
        throw new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
      const { pathname, searchParams } = new URL(adres, 'http://sunucu')
      const once = searchParams.get('before') ?? '9'
      return pathname.endsWith('/documents')
        ? { documents: belgeler.filter(({ createdAt }) => createdAt < once).slice(0, 200) }
        : belgeler.find(({ id }) => pathname.endsWith(`/${id}`) && acilanlar.push(id))
    },
    post: async (_: string, kayit: unknown) => void kayitlar.push(kayit),
  } as unknown as Istemci
  const anahtarlik = { eskiMi: (sifreli: string) => sifreli === ESKI } as unknown as Anahtarlik
  const hazirla = (
    from: string,
    to: string,
    ilerle: (asama: string) => void,
    cikti = yeniCikti(),
  ) =>
    denetimHazirla(
      { api, isletmeId: 'i', anahtarla: async (is) => is(anahtarlik) },
      { from, to },
      { baslik: {} as never, metinler: {} },
      ilerle,
      cikti,
    )
  return { kayitlar, acilanlar, hat, hazirla }
}

it('takes each document of the days once, in as many files as they need', async () => {
  const { kayitlar, hazirla } = dukkan()
  const asamalar: string[] = []
  const cikti = await hazirla('2026-02-01', '2026-03-30', (asama) => asamalar.push(asama))

  // Four on each of 58 days, of which one doesn't open any more, and one is damaged.
  const sayilar = { sayi: 230, eski: 1, bozuk: ['A-31'] }
  expect(cikti).toMatchObject({ ad: 'denetim-2026-02-01-2026-03-30', ...sayilar })
  expect(kayitlar).toEqual([{ from: '2026-02-01', to: '2026-03-30', count: 230 }])
  expect(new TextDecoder().decode(cikti.csv).split('\r\n')).toHaveLength(1 + 230 + 1)
  expect(asamalar[0]).toBe('1 / 232 belge açılıyor')

  const dosyalar = cikti.pdfler as unknown as { bilgi: DenetimBilgisi; belgeler: string[] }[]
  const eskidenYeniye = Array.from({ length: 232 }, (_, sira) => `belge-${235 - sira}`)
  expect(dosyalar.flatMap(({ belgeler }) => belgeler)).toEqual(
    eskidenYeniye.filter((id) => id !== ESKI && id !== BOZUK),
  )
  expect(dosyalar.map(({ bilgi }) => bilgi.bolum)).toEqual(dosyalar.map((_, sira) => sira + 1))
  expect(dosyalar.map(({ bilgi }) => bilgi.skippedOld).filter(Boolean)).toEqual([1])
  expect(dosyalar.flatMap(({ bilgi }) => bilgi.bozuk)).toEqual(['A-31'])
  expect(Math.max(...dosyalar.map(({ belgeler }) => belgeler.length))).toBeLessThan(15)
})

it('ends without a record once nobody waits for it', async () => {
  const { kayitlar, hazirla } = dukkan()
  const is = hazirla('2026-03-31', '2026-03-31', (asama) => {
    if (asama.startsWith('PDF')) throw new Error('ekrandan_cikildi')
  })
  await expect(is).rejects.toThrow('ekrandan_cikildi')
  expect(kayitlar).toEqual([])
})

it('goes on where the line broke, and opens nothing twice', async () => {
  vi.useFakeTimers()
  const { acilanlar, hat, hazirla } = dukkan()
  const cikti = yeniCikti()
  const kopuncaya = (asama: string) => {
    if (asama.startsWith('30 /')) hat.kopuk = true
  }
  const kopan = expect(hazirla('2026-03-20', '2026-03-31', kopuncaya, cikti)).rejects.toThrow()
  await vi.runAllTimersAsync()
  await kopan
  expect(acilanlar.length).toBeGreaterThan(20)
  hat.kopuk = false
  const tamam = hazirla('2026-03-20', '2026-03-31', () => {}, cikti)
  await vi.runAllTimersAsync()
  expect((await tamam).sayi).toBe(45)
  expect(new Set(acilanlar).size).toBe(acilanlar.length)
  vi.useRealTimers()
})
