import { etiketler, katla, kayitMi, oznitelik, type TlTutar, tlYaz } from '@/domain'
import { AKAKCE_ALANI } from '../adresler'
import { betikVerileri, liste, uye, yazi } from '../json'
import { OZELLIK_ADLARI, type Ozellik, ozellikSirala } from '../ozellikler'

// The product page of the price comparison: what many stores ask for one phone in one storage size.

export class AkakceBicimHatasi extends Error {
  override name = 'AkakceBicimHatasi'
}

export interface AkakceTeklifi {
  magaza: string
  /** Who sells it inside a marketplace. */
  altSatici: string | null
  baslik: string
  fiyatTry: TlTutar
  kargoTry: TlTutar
  stokta: boolean
  baglanti: string | null
  guncelleme: number
}

export interface AkakceVaryanti {
  renk: string
  ad: string
  teklif: Pick<AkakceTeklifi, 'magaza' | 'altSatici' | 'fiyatTry' | 'baglanti' | 'stokta'> | null
}

export interface AkakceSayfasi {
  ozellikler: Ozellik[]
  varyantlar: AkakceVaryanti[]
  urunKodu: string
  ad: string
  sayfaBaglantisi: string
  /** As the site counts them: it shows only the first ones at once. */
  toplamTeklif: number
  teklifler: AkakceTeklifi[]
}

export function akakceSayfaAyristir(html: string): AkakceSayfasi {
  const bilesen = teklifBileseni(html)
  const satirlar = uye(bilesen, 'initialPgList')
  if (!Array.isArray(satirlar)) {
    throw new AkakceBicimHatasi('teklif listesi bileşeni (PgViewContent.initialPgList) bulunamadı')
  }
  const urun = betikVerileri(html, (etiket) => etiket === '<script type="application/ld+json">')
    .filter(kayitMi)
    .find(({ '@type': tur }) => tur === 'ProductGroup' || tur === 'Product')
  if (!urun) throw new AkakceBicimHatasi('ürün JSON-LD bulunamadı')

  const baglantilar = teklifBaglantilari(urun)
  const teklifler = satirlar.map((satir) => teklifOku(satir, baglantilar))
  if (teklifler.length === 0) throw new AkakceBicimHatasi('teklif listesi boş')

  const toplam = uye(bilesen, 'initialFilter', 'info', 'totalPgCount')
  return {
    ozellikler: ozellikSirala(OZELLIK_ADLARI, ozellikleriOku(urun)),
    varyantlar: liste(urun.hasVariant).flatMap(varyantOku),
    urunKodu: yazi(urun.productGroupID ?? urun.sku),
    ad: yazi(urun.name),
    sayfaBaglantisi: yazi(urun['@id']),
    toplamTeklif: typeof toplam === 'number' ? toplam : teklifler.length,
    teklifler,
  }
}

// --- The offers, which the page carries as the data of one of its components

function teklifBileseni(html: string): unknown {
  const veri = etiketler(html, 'astro-island')
    .filter((etiket) => etiket.includes('component-export="PgViewContent"'))
    .map((etiket) => oznitelik(etiket, 'props'))
    .find((props) => props !== undefined)
  try {
    return uyeleriAc(JSON.parse(veri ?? ''))
  } catch {
    // No JSON, or nested deeper than any page is.
    return undefined
  }
}

function uyeleriAc(nesne: object): object {
  return Object.fromEntries(Object.entries(nesne).map(([ad, deger]) => [ad, paketAc(deger)]))
}

/** Every value is packed as its kind and itself: [0, "Vatan"], or [1, [...]] for a list. */
function paketAc(paket: unknown): unknown {
  if (!Array.isArray(paket) || paket.length !== 2) return paket
  const [tur, deger] = paket
  if (tur === 1 && Array.isArray(deger)) return deger.map(paketAc)
  if (tur !== 0) return paket
  return kayitMi(deger) ? uyeleriAc(deger) : deger
}

function teklifOku(satir: unknown, baglantilar: ReadonlyMap<string, string>): AkakceTeklifi {
  const magaza = uye(satir, 'vdName')
  const baslik = uye(satir, 'pgName')
  const zaman = uye(satir, 'lastUpdateTime')
  if (typeof magaza !== 'string' || typeof baslik !== 'string' || typeof zaman !== 'string') {
    throw new AkakceBicimHatasi('teklif alanları eksik (vdName/pgName/lastUpdateTime)')
  }
  const guncelleme = anOku(zaman)
  if (Number.isNaN(guncelleme)) throw new AkakceBicimHatasi(`teklif zamanı okunamadı: ${zaman}`)

  const altSatici = yazi(uye(satir, 'pgNick')) || null
  const fiyatTry = para(uye(satir, 'price'), 'fiyat')
  return {
    magaza,
    altSatici,
    baslik,
    fiyatTry,
    kargoTry: para(uye(satir, 'shipPrice') ?? 0, 'kargo'),
    stokta: uye(satir, 'stock') !== 0,
    baglanti:
      baglantilar.get(teklifAnahtari(fiyatTry, altSatici ? `${magaza}/${altSatici}` : magaza)) ??
      null,
    guncelleme,
  }
}

const TARIH_SAAT = /^(\d{4}-\d\d-\d\d)[T ](\d\d:\d\d(?::\d\d(?:\.\d+)?)?)(Z|[+-]\d\d:\d\d)?$/

/** A time that names no zone is the site's own. */
function anOku(zaman: string): number {
  const [, gun, saat, dilim = '+03:00'] = TARIH_SAAT.exec(zaman) ?? []
  return saat ? Date.parse(`${gun}T${saat}${dilim}`) : Number.NaN
}

function para(deger: unknown, etiket: string): TlTutar {
  const sayi = typeof deger === 'string' ? Number(deger) : deger
  if (typeof sayi !== 'number' || !Number.isFinite(sayi) || sayi < 0) {
    const yazilan = typeof deger === 'string' ? deger : JSON.stringify(deger)
    throw new AkakceBicimHatasi(`${etiket} sayı değil: ${yazilan}`)
  }
  return tlYaz(sayi)
}

// --- The product, which the page describes to search engines

const teklifAnahtari = (fiyat: TlTutar, satici: string) => `${fiyat}|${katla(satici)}`

/** The offers above come without links: those stand here, under price and seller. */
function teklifBaglantilari(urun: unknown): Map<string, string> {
  const baglantilar = new Map<string, string>()
  for (const teklif of liste(uye(urun, 'offers', 'offers'))) {
    const satici = uye(teklif, 'seller', 'name')
    const fiyat = uye(teklif, 'price') ?? null
    const baglanti = temizBaglanti(uye(teklif, 'url'))
    if (typeof satici !== 'string' || fiyat === null || !baglanti) continue
    baglantilar.set(teklifAnahtari(para(fiyat, 'JSON-LD fiyat'), satici), baglanti)
  }
  return baglantilar
}

function ozellikleriOku(urun: unknown): Map<string, string> {
  const ozellikler = new Map<string, string>()
  for (const ozellik of liste(uye(urun, 'additionalProperty'))) {
    const ad = uye(ozellik, 'name')
    const deger = uye(ozellik, 'value')
    if (typeof ad !== 'string' || typeof deger !== 'string' || !deger.trim()) continue
    ozellikler.set(ad, deger.trim())
  }
  return ozellikler
}

function varyantOku(varyant: unknown): AkakceVaryanti[] {
  const renk = uye(varyant, 'color')
  if (typeof renk !== 'string' || !renk.trim()) return []
  const teklifler = uye(varyant, 'offers')
  const teklif = varyantTeklifi(Array.isArray(teklifler) ? teklifler[0] : teklifler)
  return [{ renk: renk.trim(), ad: yazi(uye(varyant, 'name')), teklif }]
}

function varyantTeklifi(teklif: unknown): AkakceVaryanti['teklif'] {
  const satici = uye(teklif, 'seller', 'name')
  const fiyat = uye(teklif, 'price') ?? null
  if (typeof satici !== 'string' || fiyat === null) return null
  const [magaza = '', ...altSatici] = satici.split('/')
  return {
    magaza: magaza.trim(),
    altSatici: altSatici.length > 0 ? altSatici.join('/').trim() : null,
    fiyatTry: para(fiyat, 'renk fiyatı'),
    baglanti: temizBaglanti(uye(teklif, 'url')),
    stokta: !yazi(uye(teklif, 'availability')).endsWith('OutOfStock'),
  }
}

// --- Links

/** Tells the store who sent the customer. */
const IZ = /^(?:(?:tag|linkcode|ref_?|cmpid|gclid|fbclid|source)$|utm_|aff|akakce|campaign)/i

/** A link to a store without what tracks its visitors; null for any that leads elsewhere. */
export function temizBaglanti(baglanti: unknown): string | null {
  const adres = typeof baglanti === 'string' ? URL.parse(baglanti) : null
  if (!adres || !/^https?:$/.test(adres.protocol)) return null
  if (`.${adres.hostname}`.endsWith(`.${AKAKCE_ALANI}`)) return null

  const degerler = [...adres.searchParams]
  const kalanlar = degerler.filter(([ad]) => !IZ.test(ad))
  // Writing the others anew changes how they are encoded, which not every store takes.
  if (kalanlar.length < degerler.length) adres.search = String(new URLSearchParams(kalanlar))
  return adres.href
}
