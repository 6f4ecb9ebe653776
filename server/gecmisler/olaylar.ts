import { expect } from 'vitest'
import { dusulecekKaporalar, type KasaGunu, type KasaHareketi, oncekiAy } from '@/domain'
import {
  alim,
  ikinci,
  ilk,
  imeiBidx,
  muhur,
  oku,
  satis,
  sunucu,
  telefon,
  toplu,
} from '../belge/sinama'
import { rastgele } from '../rastgele'
import { DAKIKA, GUN } from '../zaman'
import {
  bugunku,
  gidenler,
  gonder,
  gunler,
  type Istek,
  kategori,
  kaydi,
  kayitlar,
  muhurlu,
  yeniKayit,
} from './dukkan'

// What happens in a shop, in its own words, as requests of its phones.

const KUR = { usdTry: '43.5000' }
const neden = { reason: 'Yanlış olmuş' }

const belge = (ad: string, govde: object): Istek => ({
  yol: 'documents',
  govde,
  sonra: ({ docId }) => {
    kayitlar.set(ad, docId)
  },
})
const elle = (ek: object = {}): Istek => ({
  yol: 'documents/stock',
  govde: {
    keyVersion: 1,
    imeiBidx: imeiBidx(ilk),
    tac: ilk.slice(0, 8),
    acquiredOn: bugunku(),
    deviceEnc: muhur(),
    ...ek,
  },
})
const kasaya = (ad: string, method: string): Istek => ({
  yol: 'kasa/belge',
  govde: { refId: kaydi(ad), method },
})
/** What a sale has brought in, less what its customer had paid before, whichever phone has closed that. */
const tahsilat = (ad: string, yol: string): Istek => ({
  ...kasaya(ad, yol),
  async sonra({ method }) {
    const kapananlar = await oku('kapora?durum=closed')
    for (const { id: reservationId } of dusulecekKaporalar(kapananlar, [kaydi('satış')])) {
      await gonder({ yol: 'kasa/kapora', govde: { reservationId, method } })
    }
  },
})
const kapora = (ek: object): Istek => ({
  yol: 'kapora',
  govde: {
    id: yeniKayit('kapora'),
    depositTry: '1000.00',
    priceTry: null,
    dueOn: bugunku(),
    ...ek,
    ...muhurlu(),
  },
})
const kaporaKapat = (ek: object): Istek => ({ yol: `kapora/${kaydi('kapora')}/kapat`, govde: ek })
const eldeki = async () =>
  (await oku('documents/stock')).devices.find(
    (cihaz: { imeiBidx: string }) => cihaz.imeiBidx === imeiBidx(ilk),
  )?.id
const kilif = () => ({
  productId: kaydi('kılıf'),
  name: 'kılıf',
  qty: 2,
  unitTry: '150.00',
  discountTry: '0.00',
})
const tamir = (durum: object): Istek => ({ yol: `servis/${kaydi('tamir')}/durum`, govde: durum })
const toptanci = (yol: string, govde: object): Istek => ({
  yol: `toptanci/${kaydi('toptancı')}/hareket${yol}`,
  govde,
})
const odeme = (ek: object = {}) =>
  toptanci('', {
    id: yeniKayit('ödeme'),
    kind: 'payment',
    amountTry: '1200.00',
    dueOn: null,
    ...ek,
  })
/** The latest move that stands, of those that are meant. */
async function elleIptal(bu: (hareket: KasaHareketi) => boolean): Promise<Istek> {
  const hareketler: KasaHareketi[] = []
  for (const gun of gunler) hareketler.unshift(...(await oku(`kasa/gun/${gun}`)).moves)
  const hareket = hareketler.find((biri) => !biri.canceledAt && bu(biri))
  return {
    yol: `kasa/hareket/${hareket?.id}/iptal`,
    govde: neden,
  }
}

const ISLER: Record<string, () => Istek | Promise<Istek>> = {
  // --- One phone
  alış: async () => belge('alış', await alim(ilk)),
  satış: async () => belge('satış', await satis(ilk)),
  'elle ekle': () => elle({ priceTry: '18000.00', ...KUR }),
  'fiyatsız ekle': () => elle(),
  'alışı yeniden kes': async () =>
    belge('alış', await alim(ilk, { replaces: kaydi('alış'), priceTry: '21000.00' })),
  'satışı yeniden kes': async () =>
    belge('satış', await satis(ilk, { replaces: kaydi('satış'), priceTry: '24000.00' })),
  'elle çıkar': async () => ({ yol: `documents/stock/${await eldeki()}/remove`, govde: neden }),
  'alışı öde': () => kasaya('alış', 'havale'),
  'satışı tahsil et': () => tahsilat('satış', 'nakit'),
  'alışı iptal et': () => ({ yol: `documents/${kaydi('alış')}/cancel`, govde: neden }),
  'satışı iptal et': () => ({ yol: `documents/${kaydi('satış')}/cancel`, govde: neden }),
  takas: async () => ({
    yol: 'swaps',
    govde: { purchase: await alim(ikinci), sale: await satis(ilk) },
    sonra: ({ swapId, sale }) => {
      kayitlar.set('takas', swapId).set('satış', sale.docId)
    },
  }),
  'farkı tahsil et': () => tahsilat('takas', 'kart'),
  'toplu satış': async () => ({
    yol: 'document-batches',
    govde: await toplu([await telefon('sale', ikinci), await telefon('sale', ilk)]),
    sonra: async ({ batchId }) => {
      const { lines } = await oku(`document-batches/${batchId}`)
      kayitlar.set('toplu', batchId).set('satış', lines[1].id)
    },
  }),
  'topluyu tahsil et': () => tahsilat('toplu', 'nakit'),
  'topluyu iptal et': () => ({
    yol: `document-batches/${kaydi('toplu')}/cancel`,
    govde: neden,
  }),

  // --- Deposits
  'kapora al': async () => kapora({ deviceId: await eldeki() }),
  'kılıf ayır': () => kapora({ productId: kaydi('kılıf'), qty: 5 }),
  'kaporayı işle': () => ({
    yol: 'kasa/kapora',
    govde: { reservationId: kaydi('kapora'), method: 'kart' },
  }),
  'kaporayı düş': () => kaporaKapat({ status: 'sold', docId: kaydi('satış') }),
  'ayrılanı sat': () => kaporaKapat({ status: 'sold' }),
  'kaporayı iade et': () => kaporaKapat({ status: 'refunded' }),
  'kaporayı gelir yaz': () => kaporaKapat({ status: 'kept' }),

  // --- Products
  'kılıf sat': () => ({
    yol: 'satis',
    govde: {
      id: yeniKayit('fiş'),
      lines: [kilif()],
      discountTry: '0.00',
      payments: [
        { method: 'nakit', amountTry: '100.00' },
        { method: 'kart', amountTry: '200.00' },
      ],
      totalTry: '300.00',
    },
  }),
  'fişi iptal et': () => ({ yol: `satis/${kaydi('fiş')}/iptal`, govde: neden }),
  'kılıf gelsin': () => ({
    yol: `stok/urun/${kaydi('kılıf')}/giris`,
    govde: { qty: 10, unitCost: '100.00' },
    birKez: true,
  }),
  'kılıfı kaldır': async () => {
    const { qty, ...urun } = (await oku(`stok/urun/${kaydi('kılıf')}`)).product
    return { yol: 'stok/urun', govde: { ...urun, active: false } }
  },
  'ekranları say': () => ({
    yol: `stok/urun/${kaydi('ekran')}/sayim`,
    govde: { counted: 3, ...neden },
  }),

  // --- Repairs
  'tamire al': () => ({
    yol: 'servis',
    govde: { id: yeniKayit('tamir'), deviceLabel: 'iPhone 13', ...muhurlu() },
  }),
  'ekran tak': () => ({
    yol: `stok/urun/${kaydi('ekran')}/servis`,
    govde: { ticketId: kaydi('tamir'), qty: 1, ...KUR },
    birKez: true,
    async sonra() {
      const { items } = await oku(`servis/${kaydi('tamir')}`)
      kayitlar.set('kalem', items.at(-1).id)
    },
  }),
  'ekranı geri al': () => ({
    yol: `servis/${kaydi('tamir')}/kalem/${kaydi('kalem')}/iptal`,
    govde: {},
  }),
  'tamiri bitir': () => tamir({ status: 'hazir', priceFinalTry: '1500.00', ...KUR }),
  'teslim et': () => tamir({ status: 'teslim_edildi' }),
  'tamiri tahsil et': () => ({
    yol: 'kasa/servis',
    govde: { ticketId: kaydi('tamir'), method: 'nakit' },
  }),
  'tamiri iptal et': () => tamir({ status: 'iptal' }),
  'tamirsiz iade et': () => tamir({ status: 'iade' }),

  // --- Wholesalers
  'toptancıya öde': () => odeme({ cashMethod: 'nakit' }),
  'kasaya yazmadan öde': () => odeme(),
  'ödemeyi işle': () => toptanci(`/${kaydi('ödeme')}/kasa`, { method: 'havale' }),
  'ödemeyi iptal et': () => toptanci(`/${kaydi('ödeme')}/iptal`, { reason: 'mukerrer' }),

  // --- The cash book itself
  'yemek yaz': async () => ({
    yol: 'kasa/hareket',
    govde: {
      id: crypto.randomUUID(),
      dir: 'cikis',
      amountTry: '250.00',
      method: 'nakit',
      categoryId: await kategori('Diğer gider'),
    },
  }),
  'geçen ayın kirası': () => ({
    yol: `kasa/sabit/${kaydi('kira')}/isaret`,
    govde: { month: oncekiAy(bugunku().slice(0, 7)), action: 'ode', moveId: crypto.randomUUID() },
  }),
  'hareketi sil': () => elleIptal(() => true),
  'tahsilatı sil': () => elleIptal(({ source }) => source === 'belge'),
  'iade olmayanı sil': () => elleIptal(({ source }) => source !== 'belge_iade'),
  'günü kapat': async () => {
    const { expectedCash }: KasaGunu = await oku(`kasa/gun/${bugunku()}`)
    return { yol: `kasa/gun/${bugunku()}/kapat`, govde: { countedTry: expectedCash, reason: null } }
  },
  'eski günü say': async () => {
    const gunu = async (gun: string) => ({ gun, ...((await oku(`kasa/gun/${gun}`)) as KasaGunu) })
    const gecenler = await Promise.all([...gunler].filter((gun) => gun < bugunku()).map(gunu))
    const { gun, expectedCash } = gecenler.find(({ closed }) => !closed) ?? {}
    return { yol: `kasa/gun/${gun}/kapat`, govde: { countedTry: expectedCash, reason: null } }
  },

  // --- SIM lines
  'hat sat': () => ({
    yol: 'operator/satis',
    govde: { id: yeniKayit('hat'), operatorId: kaydi('operatör'), kindId: kaydi('tür'), qty: 2 },
  }),
  'hattı kes': () => ({ yol: `operator/satis/${kaydi('hat')}/kesinti`, govde: neden }),
}

const BEKLEMELER: Record<string, () => number> = {
  'ertesi gün': () => GUN,
  'ertesi ay': () => 30 * GUN,
  /** The next deed is the month's last one, the one after it the first of the new month. */
  'ay sonu gecesi': () => Date.parse('2026-03-31T23:58:00+03:00') - sunucu.simdi(),
}

/**
 * Plays deeds in their order, divided by commas; one in brackets has to be refused. Each is sent twice, as
 * phones do whose answer was lost, unless they have to look first. "yine" sends the same request once more,
 * whatever has happened since.
 */
export async function yasat(gecmis: string): Promise<void> {
  for (const adim of gecmis.split(', ')) {
    const ad = adim.replace(/^\((.*)\)$/, '$1')
    const cevap = await yap(ad)
    if (cevap) expect(cevap.durum >= 400, `${ad}: ${JSON.stringify(cevap)}`).toBe(ad !== adim)
  }
}

/** Gives what the server made of it, unless it was a wait. */
async function yap(ad: string) {
  const bekleme = BEKLEMELER[ad]
  sunucu.ilerlet(bekleme?.() ?? DAKIKA)
  gunler.add(bugunku())
  if (bekleme) return undefined

  const onceki = [...kayitlar]
  const is = ad.replace(/^yine /, '')
  const istek = is === ad ? await ISLER[ad]?.() : gidenler.get(is)
  if (!istek) throw new Error(`Nobody knows how to do this: ${ad}`)
  gidenler.set(is, istek)
  const cevap = await gonder(istek)
  if (cevap.durum >= 400) for (const [kayit, id] of onceki) kayitlar.set(kayit, id)
  else await istek.sonra?.(cevap.govde)
  if (!istek.birKez) await gonder(istek)
  return cevap
}

/**
 * Plays whatever comes up, with few kinds of deeds, so that they meet. Some is refused, some comes again when
 * nobody waits for it any more. Gives what has been done.
 */
export async function rastgeleYasat(tohum: string, adet: number): Promise<string[]> {
  const sans = rastgele(tohum)
  const sec = (liste: readonly string[]) => liste[Math.floor(sans() * liste.length)] ?? ''
  // A payment whose refund is taken out by hand stays, though its document is cancelled.
  const isler = Object.keys(ISLER).filter((ad) => ad !== 'hareketi sil')
  const secilenler = Array.from({ length: 15 }, () => sec(isler))
  const gecmis: string[] = []
  while (gecmis.length < adet) {
    const kimlikliler = [...gidenler].flatMap(([ad, { govde }]) => ('id' in govde ? ad : []))
    const ad =
      kimlikliler.length && sans() < 0.1
        ? `yine ${sec(kimlikliler)}`
        : sec([...secilenler, 'ertesi gün', 'ertesi ay', 'günü kapat', 'eski günü say'])
    const { durum = 200 } = (await yap(ad)) ?? {}
    gecmis.push(durum < 400 ? ad : `(${ad})`)
    expect(durum, gecmis.join(', ')).toBeLessThan(500)
  }
  return gecmis
}
