/*
 * Checks the cart's pure functions: what is left for the next customer, when a line follows the
 * shop's price, and whether sales kept on phones still give the same body. Carts are built with
 * the module's own functions, so the first line's key is `s1`. The kept examples are found by a
 * relative path, so the tests have to run from the folder that holds `features`.
 */
import { globSync, readFileSync } from 'node:fs'
import { expect, it, vi } from 'vitest'
import { fisToplami, type SepetSatiri, type StokUrunu, satisFormu } from '@/domain'
import {
  gonderildi,
  guncelSatirlar,
  odemeGirdileri,
  type Satis,
  satirDegistir,
  satirEkle,
  sonrakiSatis,
  urunuEkle,
  yeniSatis,
} from './sepet'

vi.mock('@/features/records', () => ({ kayitGonderici: () => {} }))

// In the last case the first Kılıf line uses up both sold pieces, min(2, 2) = 2, so the later line
// of the same name stays whole.
it.each<{ ne: string; sepet: Partial<SepetSatiri>[]; kalan: [ad: string, adet: number][] }>([
  { ne: 'nothing else', sepet: [{ ad: 'Kılıf ', adet: 2, indirim: '50' }], kalan: [] },
  {
    ne: 'one more of the same',
    sepet: [{ ad: 'Kılıf', adet: 3, indirim: '50' }],
    kalan: [['Kılıf', 1]],
  },
  {
    ne: 'another product and a line of the same name',
    sepet: [
      { ad: 'Kılıf', adet: 2 },
      { ad: 'Kablo', adet: 1 },
      { ad: 'Kılıf', adet: 1 },
    ],
    kalan: [
      ['Kablo', 1],
      ['Kılıf', 1],
    ],
  },
])('the next sale begins with what came in after two were sold: $ne', ({ sepet, kalan }) => {
  const satis = sepet.reduce(satirEkle, yeniSatis())
  const sonraki = sonrakiSatis(satis, [{ name: 'Kılıf', qty: 2 }], [])
  // The added '' is the discount: of three pieces at a discount of 50, the one left over starts
  // without it.
  expect(sonraki.sepet.map(({ ad, adet, indirim }) => [ad, adet, indirim])).toEqual(
    kalan.map((satir) => [...satir, '']),
  )
  expect(sonraki.id).not.toBe(satis.id)
})

it('knows a line by every name that it went out with', () => {
  // Renames first and sends then, so `gonderilen` ends up with `s1` under all three names while
  // the cart holds only the last.
  const adlandir = (satis: Satis, ad: string) =>
    gonderildi(satirDegistir(satis, 's1', { ad }), new Map())
  const satis = ['Cam', 'Cam takma', 'Cam ve takma'].reduce(adlandir, satirEkle(yeniSatis()))
  for (const name of ['Cam', 'Cam takma', 'Cam ve takma']) {
    expect(sonrakiSatis(satis, [{ name, qty: 1 }], []).sepet).toEqual([])
  }
})

it.each<[string, Partial<SepetSatiri>, boolean, string, string | undefined]>([
  ['follows the shop', {}, false, '300,00', '250.00'],
  ['stays as it was haggled for', { birim: '200' }, false, '200', undefined],
  ['stays as it was sent', {}, true, '250,00', undefined],
])('a price that the shop changes %s', (_, fark, gitti, birim, eskiListe) => {
  // `birim` is written as in the field and `liste` as the shop gives it. The price follows only
  // while the two agree: 250,00 matches 250.00 and becomes 300,00, but 200 doesn't match and
  // stays.
  const satir = { urunId: 'kilif', ad: 'Kılıf', birim: '250,00', liste: '250.00', ...fark }
  const satis = satirEkle(yeniSatis(), satir)
  const raflar = new Map([['kilif', { qty: 7, sellTry: '300.00' }]])
  // With no shelves given, sending changes nothing in the line itself; it is only noted as sent.
  const giden = gitti ? gonderildi(satis, new Map()) : satis
  const [guncel] = guncelSatirlar(giden, raflar)
  expect([guncel?.birim, guncel?.eskiListe]).toEqual([birim, eskiListe])
})

it('gives the next customer the product’s own price', () => {
  const satir = { urunId: 'kilif', ad: 'Kılıf', adet: 2, birim: '99' }
  const satis = satirEkle(yeniSatis(), satir)
  const urunler = [{ id: 'kilif', sellTry: '250.00' }]
  // One of two is sold, so 2 - 1 = 1 stays, and the 99 agreed with the first customer gives way to
  // the shop's price.
  expect(sonrakiSatis(satis, [{ name: 'Kılıf', qty: 1 }], urunler).sepet).toMatchObject([
    { adet: 1, birim: '250,00' },
  ])
})

// Sales that the app has left on phones until they had an answer, one file for each shape. These files never change.
// When a sale gets another shape, add one as the app writes it.
const eskiler = globSync('features/sales/satis/eskiKayitlar/*.json')
  .sort()
  .map((yol) => ({ yol, veri: JSON.parse(readFileSync(yol, 'utf8')).veri }))

// Works the body out anew from the kept cart. A failure means that a change to the form or its
// sums would alter a sale already sent once.
it.each(eskiler)('sends $yol again as it was sent', ({ veri: { satis, govde } }) => {
  const { sepet, indirim, odeme } = satis
  const odemeler = odemeGirdileri(odeme, fisToplami(sepet, indirim)?.toplam)
  expect(satisFormu(sepet, indirim, odemeler).govde).toEqual(govde)
})

it('has an example of what the app keeps of a sale today', () => {
  // The cast is enough because `urunuEkle` reads just these four fields.
  const urun = { id: 'kilif', name: 'Kılıf', sellTry: '250.00', qty: 3 } as StokUrunu
  const { dene: _, ...satis } = urunuEkle(yeniSatis(), urun)
  // Compares the names of the fields, of the sale and of its first line, and not their values.
  const alanlar = ({ sepet, ...diger }: Omit<Satis, 'dene'>) =>
    [diger, { ...sepet[0] }].map((kayit) => Object.keys(kayit).sort())
  // The last file in sorted order counts as today's shape, so a new example needs a name that
  // sorts after the others.
  expect(alanlar(eskiler.at(-1)?.veri.satis)).toEqual(alanlar(satis))
})
