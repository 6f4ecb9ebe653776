/** What stands in a reply when there is nothing to tell: its lists, and those of each record in them. */
type Bos = Bos[] | { [ad: string]: Bos }

const HESAP = { moves: [] }
const ISLETME = { operators: [], activities: [] }
const CIHAZ = { replacedParts: [] }
const FIS = { lines: [], payments: [] }
const SERVIS = { warrantyReturns: [], items: [], photos: [], events: [], links: [] }
const SIFIR = { items: [{ offers: [], colors: [] }] }
const ONERI = { factors: [], network: [] }
const AY = { cash: { expenses: [] } }

/** By call, where ":" is any one value. The first that fits counts. */
const BOSLAR: [string, Bos][] = [
  ['/me/shops', { shops: [] }],
  ['/me/invites', { invites: [] }],
  ['/auth/oauth', { providers: [] }],
  ['/legal/(current|pending)', { documents: [] }],

  ['/shop-types', { types: [] }],
  ['/shops(/:(/id-photo-flow)?)?', ISLETME],
  ['/shops/:/(tax-document|logo)', { ...ISLETME, shop: ISLETME }],
  ['/shops/:/ui', { permissions: [], modules: [], locked: [], menu: [], news: [] }],
  ['/shops/:/moduller(/:)?', { modules: [] }],
  ['/shops/:/members', { members: [], invites: [] }],
  ['/shops/:/notifications', { notifications: [] }],

  ['/shops/:/devices', { devices: [{ missingVersions: [] }] }],
  ['/shops/:/devices/:/grants', { grants: [] }],
  ['/shops/:/keys', { versions: [] }],
  ['/shops/:/recovery/fetch', { items: [] }],

  ['/catalog', { items: [{ colors: [] }] }],
  ['/catalog/brands', { brands: [] }],
  ['/public/fiyat/modeller', { items: [], brands: [] }],
  ['/public/fiyat/sifir', SIFIR],
  ['/public/fiyat/(ilanlar|ikinci-el|karsilastir)', { items: [] }],
  ['/public/fiyat/secim', { items: [{ reasons: [] }], eliminated: [] }],
  ['/public/fiyat/kac-eder', ONERI],
  ['/shops/:/price-suggestions', ONERI],
  ['/shops/:/price-suggestions/new-prices', SIFIR],
  ['/fiyat/(alarmlar|telefonlarim)', { items: [] }],

  ['/shops/:/(network/)?reports', { reports: [] }],
  ['/shops/:/documents', { documents: [] }],
  ['/shops/:/documents/stock', { devices: [CIHAZ] }],
  ['/shops/:/documents/:(/:)?', { ...CIHAZ, files: { photos: [] } }],
  ['/shops/:/document-batches(/:)*', { lines: [CIHAZ] }],
  ['/shops/:/garanti', []],
  ['/shops/:/insights/stock', { items: [CIHAZ] }],
  ['/shops/:/insights/profit', { items: [], summary: { lines: [] } }],

  ['GET /shops/:/servis', { tickets: [SERVIS] }],
  ['/shops/:/servis(/:)?', SERVIS],
  ['/shops/:/sms/custom', { messages: [] }],
  ['/shops/:/tamir-fiyat', []],
  ['/me/servis', { tickets: [{ events: [] }] }],
  ['/me/servis/:/(teklif|onay)', { quote: { items: [] } }],

  ['/shops/:/kasa/katalog', { categories: [] }],
  ['/shops/:/kasa/gun/:', { moves: [] }],
  ['/shops/:/kasa/ay/:', { byCategory: [], byDay: [] }],
  ['/shops/:/kasa/sabit', { items: [] }],
  ['/shops/:/daily/summary', { staff: [] }],
  ['/shops/:/daily/month', { current: AY, previous: AY }],

  ['/shops/:/operator/katalog', { operators: [], kinds: [], recent: [] }],
  ['/shops/:/operator/ay/:', { summary: { clawbacks: [], byOperator: [], byKind: [] }, sales: [] }],
  ['GET /shops/:/operator/tablo/:', { rows: [] }],
  ['GET /shops/:/operator/hedef/:', { targets: [] }],
  ['/shops/:/operator/mutabakat/:', { operators: { entries: [] }, staff: [{ entries: [] }] }],

  ['/shops/:/stok/katalog', { categories: [] }],
  ['/shops/:/stok/urunler', []],
  ['/shops/:/stok/urun/:', { moves: [] }],
  ['/shops/:/satis/gun/:', { sales: [{ items: [], payments: [] }] }],
  ['/shops/:/satis(/:)*', FIS],
  ['/shops/:/(kapora|kapora/etkin|istek)', []],
  ['GET /shops/:/(veresiye|toptanci)', []],
  ['/shops/:/(veresiye|toptanci)(/:)*', HESAP],

  ['/public/varnocular/(yakin|alan|ara|bolge)', { places: [] }],
  ['/public/varnocular/iller', { cities: [{ ilceler: [] }] }],
  ['/public/varnocular/:/yorumlar', { reviews: [] }],
  ['/varnocular/favoriler', { places: [] }],
  ['/varnocular/(servis-kartlari|:/servis-karti)', { favorites: [], reviews: [] }],
  ['/varnocular/:/sahip(/:)*', { photos: [] }],
  ['/shops/:/reklam', { days: [], places: [], ledger: [] }],
]

const desenler = BOSLAR.map(([cagri, bos]) => {
  const yontem = cagri.startsWith('/') ? '\\w+ ' : ''
  return { desen: new RegExp(`^${yontem}${cagri.replaceAll(':', '[^/?]+')}(\\?|$)`), bos }
})

/** Gives a reply its empty lists back: a server may leave them out, and the screens count on each. */
export function listeleriTamamla(cagri: string, cevap: unknown): unknown {
  const bos = desenler.find(({ desen }) => desen.test(cagri))?.bos
  return bos ? tamamla(cevap, bos) : cevap
}

function tamamla(deger: unknown, bos: Bos): unknown {
  if (Array.isArray(bos)) {
    if (Array.isArray(deger)) for (const kayit of bos) tamamla(deger, kayit)
    return deger ?? []
  }
  const kayitlar = Array.isArray(deger) ? deger : [deger]
  for (const kayit of kayitlar) {
    if (typeof kayit !== 'object' || !kayit) continue
    for (const ad in bos) kayit[ad] = tamamla(kayit[ad], bos[ad] as Bos)
  }
  return deger
}
