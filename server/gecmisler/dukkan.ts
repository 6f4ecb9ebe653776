import { expect } from 'vitest'
import { bugun } from '@/domain'
import { dukkanAc, iste, muhur, oku, sahip, shopId, sunucu } from '../belge/sinama'
import { modulAyarla } from '../isletme'

// The shop in which histories are played.

/** A request, and what its answer leaves for later ones. */
export interface Istek {
  yol: string
  govde: object
  // biome-ignore lint/suspicious/noExplicitAny: whoever asks knows what the call answers.
  sonra?: (cevap: any) => void | Promise<void>
  /** The server would do it twice, so phones look before they send it again. */
  birKez?: boolean
}

export const gonder = ({ yol, govde }: Istek) => iste(sahip, 'POST', yol, govde)

/** The latest record of each kind, by what the shop calls it. */
export const kayitlar = new Map<string, string>()
export const kaydi = (ad: string) => kayitlar.get(ad) ?? 'yok'
export function yeniKayit(ad: string): string {
  const id = crypto.randomUUID()
  kayitlar.set(ad, id)
  return id
}

/** The last request for each deed. */
export const gidenler = new Map<string, Istek>()

/** Days on which something was done. */
export const gunler = new Set<string>()
export const bugunku = () => bugun(sunucu.simdi())

export const muhurlu = () => ({ keyVersion: 1, enc: muhur() })

export async function kategori(ad: string): Promise<string> {
  const { categories } = await oku('kasa/katalog')
  return categories.find(({ name }: { name: string }) => name === ad).id
}

/** Money in the drawer of the first day. */
export const ACILIS = 50_000

/** Five cases, one screen, a wholesaler to pay, a rent, and commissions for SIM lines. */
export async function dukkaniKur(): Promise<void> {
  await dukkanAc()
  kayitlar.clear()
  gidenler.clear()
  gunler.clear()
  gunler.add(bugunku())
  for (const modul of ['reserve', 'supplier', 'service', 'daily', 'operator']) {
    modulAyarla(sunucu.db, shopId, modul, true)
  }
  await raflariDoldur()
  await yaz('toptanci', { id: yeniKayit('toptancı'), ...muhurlu() })
  const borc = { id: crypto.randomUUID(), kind: 'debt', amountTry: '5000.00', dueOn: null }
  await yaz(`toptanci/${kaydi('toptancı')}/hareket`, borc)
  const kira = { amountTry: '15000.00', method: 'havale', dayOfMonth: 1 }
  const { items } = await yaz('kasa/sabit', { categoryId: await kategori('Kira'), ...kira })
  kayitlar.set('kira', items[0].id)
  await primYaz()
  const acilis = { id: crypto.randomUUID(), dir: 'giris', method: 'nakit' }
  const categoryId = await kategori('Diğer giriş')
  await yaz('kasa/hareket', { ...acilis, amountTry: `${ACILIS}.00`, categoryId })
}

async function raflariDoldur(): Promise<void> {
  const { categories } = await oku('stok/katalog')
  const ortak = { categoryId: categories[0].id, barcode: null, minQty: 0 }
  const urunler = [
    { name: 'kılıf', sellTry: '150.00', buyTry: '60.00', qty: 5 },
    { name: 'ekran', sellTry: '900.00', buyTry: '400.00', qty: 1 },
  ]
  for (const urun of urunler) {
    await yaz('stok/urun', { id: yeniKayit(urun.name), ...ortak, ...urun })
  }
}

async function primYaz(): Promise<void> {
  const { operators, kinds } = await oku('operator/katalog')
  const satis = { operatorId: operators[0].id, kindId: kinds[0].id }
  kayitlar.set('operatör', satis.operatorId).set('tür', satis.kindId)
  const rows = [{ ...satis, shopTry: '100.00', staffTry: '20.00', tiers: [] }]
  const tablo = `/shops/${shopId}/operator/tablo/${bugunku().slice(0, 7)}`
  expect((await sahip.iste('PUT', tablo, { rows })).durum).toBe(200)
}

async function yaz(yol: string, govde: object) {
  const { durum, govde: cevap } = await gonder({ yol, govde })
  expect(durum, `${yol}: ${JSON.stringify(cevap)}`).toBe(200)
  return cevap
}
