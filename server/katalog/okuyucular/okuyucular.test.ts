import { expect, it } from 'vitest'
import { NewPricesIngestBody } from '@/contract'
import {
  akakceTeslimati,
  appleOzellikTeslimati,
  gsmCihaz,
  gsmKiyas,
  gsmListe,
  gsmMarkalar,
  gsmResimler,
  gsmTeslimati,
  kayitliSayfa,
  magazaTeslimati,
  ureticiRenkleri,
} from '.'
import { AkakceBicimHatasi } from './akakce/sayfa'
import { KaynakBicimHatasi } from './hata'

type Sayfa = ReturnType<typeof kayitliSayfa>

const SIMDI = Date.parse('2027-06-01T12:00:00Z')
const URUN = { marka: 'Apple', model: 'iPhone 16', hafizaGb: 128 }
const MODELLER = [URUN, { marka: 'Samsung', model: 'Galaxy S25' }]

it('turns the saved pages into rows that the catalog takes, at any time', () => {
  const akakce = akakceTeslimati(kayitliSayfa('akakce', SIMDI), URUN, SIMDI)
  const magazalar = (['vatan', 'mediamarkt'] as const).map((ad) =>
    magazaTeslimati(ad, kayitliSayfa(ad, SIMDI), MODELLER, SIMDI),
  )
  const gsm = gsmKiyas(kayitliSayfa('gsm-kiyas', SIMDI).html).map((cihaz) =>
    gsmTeslimati(cihaz, { brand: 'Marka', model: cihaz.ad }),
  )
  const rows = [...akakce.rows, ...magazalar.flatMap(({ satirlar }) => satirlar)]
  const specs = [
    ...akakce.specs,
    ...appleOzellikTeslimati(kayitliSayfa('apple-ozellik', SIMDI)),
    ...gsm.flatMap((teslimat) => teslimat.specs),
  ]
  const modelColors = [
    ...ureticiRenkleri('apple', kayitliSayfa('apple-magaza', SIMDI)),
    ...ureticiRenkleri('samsung', kayitliSayfa('samsung', SIMDI)),
    ...gsm.flatMap((teslimat) => teslimat.modelColors),
  ]
  expect([rows, specs, modelColors].map((satirlar) => satirlar.length)).toEqual([11, 6, 7])
  expect(NewPricesIngestBody.safeParse({ rows, specs, modelColors }).error).toBeUndefined()
  expect(modelColors[5]).toMatchObject({ colors: ['Buz Mavisi', 'Nane', 'Lacivert', 'Gümüş'] })
})

const OKUYUCULAR = {
  akakce: (sayfa: Sayfa) => akakceTeslimati(sayfa, URUN, SIMDI),
  vatan: (sayfa: Sayfa) => magazaTeslimati('vatan', sayfa, MODELLER, SIMDI),
  mediamarkt: (sayfa: Sayfa) => magazaTeslimati('mediamarkt', sayfa, MODELLER, SIMDI),
  'apple-magaza': (sayfa: Sayfa) => ureticiRenkleri('apple', sayfa),
  'apple-ozellik': appleOzellikTeslimati,
  samsung: (sayfa: Sayfa) => ureticiRenkleri('samsung', sayfa),
  'gsm-markalar': ({ html }: Sayfa) => gsmMarkalar(html),
  'gsm-liste': ({ html }: Sayfa) => gsmListe(html),
  'gsm-cihaz': ({ html }: Sayfa) => gsmCihaz(html),
  'gsm-kiyas': ({ html }: Sayfa) => gsmKiyas(html),
  'gsm-resimler': ({ html }: Sayfa) => gsmResimler(html),
}

// A reader that went over the rest of the page from each of them would take minutes.
it.each<[keyof typeof OKUYUCULAR, string]>([
  ['akakce', '<script type="application/ld+json">'],
  ['akakce', '<astro-island '],
  ['akakce', '[0,'],
  ['vatan', 'product-list__price">'],
  ['vatan', '<a href="'],
  ['mediamarkt', '"id":"Media:tr:'],
  ['apple-magaza', '"pink":{"value":"'],
  ['apple-ozellik', 'class="techspecs-row'],
  ['apple-ozellik', '<'],
  ['samsung', '{"optionMappings":['],
  ['gsm-markalar', '<a href='],
  ['gsm-liste', '<li><a href="'],
  ['gsm-cihaz', '<td class="nfo"'],
  ['gsm-kiyas', '<h3><a href="'],
  ['gsm-resimler', '<img src="'],
])('gets through a page of %s that breaks off into endless %j', (ad, parca) => {
  const sayfa = kayitliSayfa(ad, SIMDI)
  const bas = sayfa.html.slice(0, sayfa.html.lastIndexOf(parca))
  try {
    OKUYUCULAR[ad]({ ...sayfa, html: bas + parca.repeat(1_000_000 / parca.length) })
  } catch (hata) {
    expect([AkakceBicimHatasi, KaynakBicimHatasi]).toContain((hata as Error).constructor)
  }
})
