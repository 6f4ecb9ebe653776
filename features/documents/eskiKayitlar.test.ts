import { globSync, readFileSync } from 'node:fs'
import { expect, it, vi } from 'vitest'
import { bosTaslak, bugun, gecerliForm, kayitMi, type Taslak } from '@/domain'
import type { BekleyenFormu, BekleyenOzet, Kanal } from '@/features/records'
import { belgeTuru } from './belge/belgeTuru'
import { kayittanAc } from './kesim/formKaydi'
import { TAKAS } from './takas/takasTuru'
import { topluTuru } from './toplu/topluTuru'

const telefonda = vi.hoisted(() => ({ kayit: {} }))
vi.mock('@/features/checks', () => ({}))
vi.mock('@/features/devices', () => ({}))
vi.mock('@/features/keys', () => ({ veriAdresi: () => 'resim' }))
vi.mock('@/features/records', () => ({ bekleyenOku: async () => telefonda.kayit }))
vi.mock('./adimlar/foto', () => ({ beklenenFotoyuKoy: async (satirlar: unknown) => satirlar }))
vi.mock('./pdf/belgePdf', () => ({}))

// What the app has left on phones, one file for each form and each shape that a record of it has had. These files
// never change: where one doesn't open any more, `taslakTamamla` has to learn what its fields are called now. When
// a record gets another shape, add one as the app writes it.

interface Kayit {
  ozet: BekleyenOzet
  veri: object
  ekler: string[]
}

const kanal = { kullaniciId: 'elif', isletmeId: 'dukkan' } as Kanal

const TURLER = {
  purchase: belgeTuru('purchase'),
  sale: belgeTuru('sale'),
  swap: TAKAS,
  batch_purchase: topluTuru('purchase'),
  batch_sale: topluTuru('sale'),
} satisfies Record<BekleyenFormu, { yeni: () => { form: object } }>

/** A form's record, opened by this version. */
const formu = async (alt: string, id: string): Promise<object | undefined> =>
  (await kayittanAc(kanal, TURLER[alt as BekleyenFormu] as typeof TURLER.sale, id))?.form

/** The drafts of a record, wherever it has them. */
function yazilanlar(kayit: unknown): Taslak[] {
  if (Array.isArray(kayit)) return kayit.flatMap(yazilanlar)
  if (!kayitMi(kayit)) return []
  return 'kisi' in kayit ? [kayit as unknown as Taslak] : Object.values(kayit).flatMap(yazilanlar)
}

const alanlar = ({ kisi, cihaz, ...taslak }: Taslak) =>
  [taslak, kisi, cihaz].map((kayit) => Object.keys(kayit).sort())

it.each(globSync('features/documents/eskiKayitlar/*.json'))('opens %s', async (yol) => {
  const metin = readFileSync(yol, 'utf8')
  const { ozet, veri, ekler }: Kayit = JSON.parse(metin)
  vi.useFakeTimers({ toFake: ['Date'], now: ozet.zaman })
  const resimler = ekler.map((ad) => [ad, new Uint8Array(1)])
  telefonda.kayit = { ozet, veri, ekler: Object.fromEntries(resimler) }

  const acilanlar = yazilanlar(await formu(String(ozet.alt), ozet.id))
  const beklenenler = yazilanlar(JSON.parse(metin.replaceAll('katalogTac', 'modelTac')))
  expect(acilanlar).toHaveLength(beklenenler.length)
  for (const [sira, { fotolar, kimlikFoto, ...beklenen }] of beklenenler.entries()) {
    const acilan = acilanlar[sira]
    // No field is left under a name that nobody reads.
    expect(acilan && alanlar(acilan)).toEqual(alanlar(bosTaslak(beklenen.tur)))
    expect(acilan).toMatchObject(beklenen)
  }
  vi.useRealTimers()
})

it.each(Object.entries(TURLER))('%s has an example of what the app keeps today', (alt, tur) => {
  const sonuncu = globSync(`features/documents/eskiKayitlar/${alt}-*.json`).sort().at(-1) ?? ''
  const { veri }: Kayit = JSON.parse(readFileSync(sonuncu, 'utf8'))
  expect(Object.keys(veri)).toEqual(expect.arrayContaining(Object.keys(tur.yeni().form)))
  for (const taslak of yazilanlar(veri)) {
    expect(alanlar(taslak)).toEqual(alanlar(bosTaslak(taslak.tur)))
  }
})

it.each([
  ['as it was bought, so its customer signs anew', false, 'none', 'Alıcı beyanını işaretleyin.'],
  ['as it is today', true, 'tr_official', null],
])('tells of a maker’s warranty that was kept %s', async (_, sunucuSaati, garanti, eksik) => {
  const { ozet, veri }: Kayit = JSON.parse(
    readFileSync('features/documents/eskiKayitlar/sale-2.json', 'utf8'),
  )
  vi.useFakeTimers({ toFake: ['Date'], now: ozet.zaman })
  const [taslak] = yazilanlar(veri)
  Object.assign(taslak?.stok ?? {}, {
    acquiredAt: '2026-01-05T09:00:00Z',
    warrantyType: 'tr_official',
    warrantyMonthsLeft: 6,
  })
  telefonda.kayit = { ozet, veri, ekler: {}, sunucuSaati }
  const satis = belgeTuru('sale')
  const { form } = (await kayittanAc(kanal, satis, ozet.id)) ?? satis.yeni()
  expect(form.taslak.stok?.warrantyType).toBe(garanti)
  const bugunku = gecerliForm(satis, form, bugun())
  expect(satis.eksik('imza', bugunku, ozet.zaman)).toBe(eksik)
  vi.useRealTimers()
})
