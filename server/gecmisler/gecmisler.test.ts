import { beforeEach, describe, expect, it, onTestFailed } from 'vitest'
import { ACILIS, dukkaniKur, gunler } from './dukkan'
import { rastgeleYasat, yasat } from './olaylar'
import { type DukkaninHali, dukkaninHali } from './tutanak'

beforeEach(dukkaniKur)

const ILK_HALI: DukkaninHali = {
  telefon: 0,
  kılıf: 5,
  ekran: 1,
  nakit: 0,
  kart: 0,
  havale: 0,
  borç: 5000,
  kâr: 0,
  alışsız: 0,
}

/** What each history is about, its deeds, and what they have changed. */
type Gecmis = [ne: string, isler: string, fark: Partial<DukkaninHali>]

const oyna = async (_: string, isler: string, fark: Partial<DukkaninHali>) => {
  await yasat(isler)
  const { nakit, ...hali } = await dukkaninHali([...gunler])
  expect({ ...hali, nakit: nakit - ACILIS }).toEqual({ ...ILK_HALI, ...fark })
}

// A phone is bought for 20,000 by transfer, or entered by hand for 18,000, and sold for 25,000 in cash.
describe('a phone', () => {
  it.each<Gecmis>([
    [
      'bought and sold',
      'alış, alışı öde, satış, satışı tahsil et',
      { havale: -20_000, nakit: 25_000, kâr: 5000 },
    ],
    [
      'sold in the last minute of a month and paid for in the first of the next',
      'alış, ay sonu gecesi, satış, satışı tahsil et',
      { nakit: 25_000, kâr: 5000 },
    ],
    [
      'its sale cancelled next month',
      'alış, satış, satışı tahsil et, ertesi ay, satışı iptal et',
      { telefon: 1 },
    ],
    [
      'its sale cancelled after the day was closed',
      'alış, satış, satışı tahsil et, günü kapat, (satışı iptal et), ertesi gün, satışı iptal et',
      { telefon: 1 },
    ],
    [
      'its sale written anew at another price',
      'alış, satış, satışı tahsil et, satışı iptal et, satışı yeniden kes, satışı tahsil et',
      { nakit: 24_000, kâr: 4000 },
    ],
    [
      'its purchase cancelled after the sale: nobody knows what it has cost',
      'alış, alışı öde, satış, satışı tahsil et, ertesi ay, alışı iptal et',
      { nakit: 25_000, alışsız: 1 },
    ],
    [
      'its purchase written anew at another price',
      'alış, alışı öde, satış, alışı iptal et, alışı yeniden kes, alışı öde',
      { havale: -21_000, kâr: 4000 },
    ],
    ['sold, bought back and sold again', 'alış, satış, alış, satış', { kâr: 10_000 }],
    ['never bought', 'satış', { alışsız: 1 }],
    ['never bought, and come back', 'satış, satışı iptal et', { telefon: 1 }],
    [
      'never bought, bought from its new owner, and the sale written anew',
      'satış, ertesi gün, alış, satışı iptal et, satışı yeniden kes',
      { telefon: 1, alışsız: 1 },
    ],
    [
      'come back without a paper, sold again and given back',
      'alış, satış, satış, satışı iptal et',
      { telefon: 1, kâr: 5000 },
    ],
    ['entered by hand', 'elle ekle, ertesi ay, satış', { kâr: 7000 }],
    ['entered by hand without a price', 'fiyatsız ekle, satış', { alışsız: 1 }],
    ['entered by hand, then bought by document', 'elle ekle, alış, satış', { kâr: 5000 }],
    [
      'entered by hand after its sale, and removed when that was cancelled',
      'alış, satış, elle ekle, satışı iptal et, (elle çıkar)',
      { telefon: 1 },
    ],
    [
      'its payment taken out by hand, and posted again',
      'alış, alışı öde, hareketi sil, alışı öde',
      { telefon: 1, havale: -20_000 },
    ],
    [
      'its payment taken out by hand before the sale is cancelled',
      'alış, satış, satışı tahsil et, hareketi sil, satışı iptal et',
      { telefon: 1 },
    ],
    [
      'its payment taken out by hand on top of its refund',
      'alış, satış, satışı tahsil et, satışı iptal et, (tahsilatı sil), hareketi sil, tahsilatı sil',
      { telefon: 1 },
    ],
    [
      'sold in a batch with one that was never bought',
      'alış, toplu satış, topluyu tahsil et, ertesi ay, topluyu iptal et, satış',
      { telefon: 1, kâr: 5000 },
    ],
  ])('%s: %s', oyna)
})

// A deposit of 1,000 is paid by card.
describe('a deposit', () => {
  it.each<Gecmis>([
    [
      'offset the way the sale was paid',
      'alış, kapora al, kaporayı işle, satış, kaporayı düş, (kaporayı işle), satışı tahsil et, (kaporayı işle)',
      { kart: 1000, nakit: 24_000, kâr: 5000 },
    ],
    [
      'never posted',
      'alış, kapora al, satış, satışı tahsil et, kaporayı düş, (kaporayı işle), satışı iptal et',
      { telefon: 1 },
    ],
    ['refunded', 'alış, kapora al, kaporayı işle, kaporayı iade et, kaporayı işle', { telefon: 1 }],
    [
      'kept',
      'alış, kapora al, kaporayı işle, kaporayı gelir yaz, (kaporayı işle)',
      { telefon: 1, kart: 1000 },
    ],
    [
      'closed on a screen of its own, before the sale was posted',
      'alış, kapora al, kaporayı işle, satış, kaporayı düş, (kaporayı işle), satışı tahsil et',
      { kart: 1000, nakit: 24_000, kâr: 5000 },
    ],
    [
      'back the way it came with a phone that is given back',
      'alış, kapora al, kaporayı işle, satış, satışı tahsil et, kaporayı düş, kaporayı işle, satışı iptal et, (kaporayı işle)',
      { telefon: 1 },
    ],
    [
      'its sale cancelled before the offset was posted',
      'alış, kapora al, kaporayı işle, satış, satışı tahsil et, kaporayı düş, satışı iptal et, (kaporayı işle)',
      { telefon: 1 },
    ],
    [
      'its sale cancelled before anything of it was posted',
      'alış, kapora al, kaporayı işle, satış, kaporayı düş, satışı iptal et',
      { telefon: 1 },
    ],
    [
      'its sale cancelled after the day was closed, and the phone sold to somebody else',
      'alış, kapora al, kaporayı işle, satış, satışı tahsil et, kaporayı düş, kaporayı işle, günü kapat, ertesi gün, satışı iptal et, satış, (kaporayı düş), satışı tahsil et',
      { nakit: 25_000, kâr: 5000 },
    ],
    [
      'its sale written anew for a typo, twice',
      'alış, kapora al, kaporayı işle, satış, kaporayı düş, satışı iptal et, satışı yeniden kes, kaporayı düş, satışı tahsil et, günü kapat, ertesi gün, satışı iptal et, satışı yeniden kes, satışı tahsil et, kaporayı düş, kaporayı işle',
      { kart: 1000, nakit: 23_000, kâr: 4000 },
    ],
    [
      'its sale written anew when the day had been counted, and posted wrongly',
      'alış, kapora al, kaporayı işle, satış, kaporayı düş, satışı iptal et, günü kapat, satışı yeniden kes, kaporayı düş, ertesi gün, satışı tahsil et, hareketi sil, tahsilatı sil, satışı tahsil et',
      { kart: 1000, nakit: 23_000, kâr: 4000 },
    ],
    [
      'its sale cancelled, and the phone kept for the next one',
      'alış, kapora al, kaporayı işle, satış, kaporayı düş, satışı iptal et, kapora al, kaporayı işle, satış, satışı tahsil et, kaporayı düş, kaporayı işle',
      { kart: 1000, nakit: 24_000, kâr: 5000 },
    ],
    [
      'on a phone that was sold to somebody else',
      'alış, kapora al, kaporayı işle, satış, satışı tahsil et, (kapora al), kaporayı iade et, kaporayı işle',
      { nakit: 25_000, kâr: 5000 },
    ],
    [
      'on a phone that was entered by hand, and then bought by document',
      'elle ekle, kapora al, alış, (kapora al), satış, kaporayı düş',
      { kâr: 5000 },
    ],
    [
      'on a phone that its seller took back, and sold once more',
      'alış, kapora al, alışı iptal et, alış, satış, kaporayı düş',
      { kâr: 5000 },
    ],
    [
      'on a phone that is given in trade',
      'alış, kapora al, kaporayı işle, takas, farkı tahsil et, kaporayı düş, kaporayı işle',
      { telefon: 1, kart: 5000, kâr: 5000 },
    ],
    [
      'on a phone whose trade-in is cancelled',
      'alış, kapora al, kaporayı işle, takas, farkı tahsil et, kaporayı düş, ertesi ay, satışı iptal et',
      { telefon: 1 },
    ],
    [
      'on a phone of a batch',
      'alış, kapora al, kaporayı işle, toplu satış, topluyu tahsil et, kaporayı düş, kaporayı işle',
      { kart: 1000, nakit: 49_000, kâr: 5000, alışsız: 1 },
    ],
    [
      'offset against a payment that was posted wrongly: both are taken out by hand, and posted again',
      'alış, kapora al, kaporayı işle, satış, satışı tahsil et, kaporayı düş, kaporayı işle, (tahsilatı sil), hareketi sil, tahsilatı sil, (kaporayı işle), satışı tahsil et, (kaporayı işle)',
      { kart: 1000, nakit: 24_000, kâr: 5000 },
    ],
    [
      'taken out by hand before its offset, which then has nothing to take',
      'alış, kapora al, kaporayı işle, hareketi sil, satış, satışı tahsil et, kaporayı düş, (kaporayı işle)',
      { nakit: 25_000, kâr: 5000 },
    ],
    [
      'on products that are sold at the counter',
      'kılıf ayır, kaporayı işle, kılıf sat, ayrılanı sat, kaporayı işle',
      { kılıf: 3, nakit: 100, kart: 200, kâr: 180 },
    ],
  ])('%s: %s', oyna)
})

// Two cases are sold for 300, of which 100 in cash and the rest by card. One has cost 60.
describe('a receipt', () => {
  it.each<Gecmis>([
    [
      'with the cost of its day',
      'kılıf sat, kılıf gelsin, kılıf sat',
      { kılıf: 11, nakit: 200, kart: 400, kâr: 280 },
    ],
    [
      'cancelled next month, when its day is closed and its goods are off sale',
      'kılıf sat, (hareketi sil), günü kapat, (fişi iptal et), ertesi ay, kılıfı kaldır, (kılıf sat), fişi iptal et, (hareketi sil)',
      {},
    ],
  ])('%s: %s', oyna)
})

// A repair brings 1,500; the screen that it takes has cost 400.
describe('a repair', () => {
  it.each<Gecmis>([
    [
      'paid at the counter',
      'tamire al, ekran tak, tamiri bitir, teslim et, tamiri tahsil et, (ekranı geri al)',
      { ekran: 0, nakit: 1500, kâr: 1100 },
    ],
    [
      'paid next month',
      'tamire al, tamiri bitir, (tamiri tahsil et), teslim et, ertesi ay, tamiri tahsil et',
      { nakit: 1500, kâr: 1500 },
    ],
    [
      'handed over once the day was closed, and paid the day after',
      'tamire al, tamiri bitir, günü kapat, teslim et, (tamiri tahsil et), ertesi gün, tamiri tahsil et',
      { nakit: 1500, kâr: 1500 },
    ],
    [
      'its payment taken out by hand, and posted again',
      'tamire al, tamiri bitir, teslim et, tamiri tahsil et, hareketi sil, tamiri tahsil et',
      { nakit: 1500, kâr: 1500 },
    ],
    [
      'whose part comes back after a count that found more than there could be',
      'tamire al, ekran tak, ekran tak, ekranları say, ekranı geri al',
      { ekran: 4 },
    ],
    ['cancelled, with its part', 'tamire al, ekran tak, tamiri iptal et, (ekranı geri al)', {}],
    [
      'given back as it was, with a part taken out before',
      'tamire al, ekran tak, ekranı geri al, ekran tak, tamiri bitir, tamirsiz iade et',
      {},
    ],
  ])('%s: %s', oyna)
})

// 1,200 of 5,000 are paid, in cash or later by transfer.
describe('a wholesaler’s payment', () => {
  it.each<Gecmis>([
    [
      'cancelled after its day was closed',
      'toptancıya öde, günü kapat, (ödemeyi iptal et), ertesi gün, ödemeyi iptal et, (hareketi sil)',
      {},
    ],
    [
      'cancelled when not its own day, but a later one was counted',
      'toptancıya öde, ertesi gün, günü kapat, ertesi gün, ödemeyi iptal et, (hareketi sil), eski günü say',
      {},
    ],
    [
      'taken out by hand before its request comes again',
      'toptancıya öde, hareketi sil, yine toptancıya öde',
      { borç: 3800 },
    ],
    [
      'posted next month, cancelled, and made again',
      'kasaya yazmadan öde, ertesi ay, ödemeyi işle, ödemeyi iptal et, (ödemeyi işle), toptancıya öde',
      { nakit: -1200, borç: 3800 },
    ],
    [
      'taken out by hand, and posted again',
      'toptancıya öde, hareketi sil, ödemeyi işle',
      { havale: -1200, borç: 3800 },
    ],
    ['taken out by hand, then cancelled', 'toptancıya öde, hareketi sil, ödemeyi iptal et', {}],
  ])('%s: %s', oyna)
})

describe('the drawer', () => {
  it.each<Gecmis>([
    [
      'keeps a move that was counted, on its own day or later',
      'yemek yaz, ertesi gün, günü kapat, ertesi gün, (hareketi sil), yemek yaz, hareketi sil',
      { nakit: -250, kâr: -250 },
    ],
  ])('%s: %s', oyna)
})

describe('a month', () => {
  it.each<Gecmis>([
    [
      'bears its own rent, whenever that is paid',
      'yemek yaz, ertesi ay, geçen ayın kirası, hareketi sil, geçen ayın kirası',
      { nakit: -250, havale: -15_000, kâr: -15_250 },
    ],
    ['gives back what its lines have earned', 'hat sat, ertesi ay, hattı kes', {}],
    ['earns with its lines, less what the staff get', 'hat sat', { kâr: 160 }],
  ])('%s: %s', oyna)
})

/** `GECMIS=5000 npx vitest run server/gecmisler` plays so many. */
const RASTGELE = Number(process.env.GECMIS ?? 25)

it.each(Array.from({ length: RASTGELE }, (_, sira) => `${sira + 1}`))(
  'agrees with itself whatever happens in it, %s',
  async (tohum) => {
    const gecmis = await rastgeleYasat(tohum, 30)
    onTestFailed(() => console.error(gecmis.join(', ')))
    await dukkaninHali([...gunler])
  },
)
