/*
 * Puts unfinished forms into the browser's storage as the app would have left them, so that a test
 * can start from a signed form without filling it in. IMZALI_FORMLAR builds the contents from
 * lookups made in the test's own shop, and imzaliFormuKoy passes them to telefonaKoy, which seals
 * them and writes them through the page. The page has to be open at the app's address beforehand,
 * since storage belongs to its origin.
 */
import type { Page } from '@playwright/test'
import { b64, bekleyenMuhurle, createCrypto, hazirla, sodium } from '@/crypto'
import { bosTaslak, type IslemYonu, imeiUygula, kontrolSonucu, type Taslak } from '@/domain'
import { AG_IMEILERI } from '@/server'
import { imeiSorgula } from '@/server/imei/sorgu'
import type { Dukkan } from './fikstur'

interface Kayit {
  ozet: object
  /** Without this it is a damaged record. */
  veri?: object
  /** Its pictures, by their names. */
  resimler?: Readonly<Record<string, Buffer>>
}

/** Lays records down sealed, as this or another version of the app has left them. */
export async function telefonaKoy(
  page: Page,
  { sahipId, isletmeId }: Dukkan,
  kayitlar: Readonly<Record<string, Kayit>>,
) {
  await hazirla()
  // One key serves all records of a call. A second call for the same user and shop replaces the
  // stored key, and what was sealed before can't be opened with it, so records that belong
  // together go into one call.
  const anahtar = createCrypto().randomKey()
  const dosyalar = Object.entries(kayitlar).flatMap(([id, { ozet, veri, resimler = {} }]) => {
    const muhurle = (ad: string, parca: string, bayt: Uint8Array) => {
      // User, shop, record and part are sealed in with the bytes, which ties each piece to its
      // place.
      const yer = `vr-bekleyen|v1|${sahipId}|${isletmeId}|${id}|${parca}`
      const muhurlu = [...bekleyenMuhurle(sodium, anahtar, yer, bayt)]
      return [`/belgeler/bekleyen/${isletmeId}/${id}.${ad}.bin`, muhurlu] as const
    }
    const ekler = Object.keys(resimler)
    const govde = JSON.stringify({ ozet: { ...ozet, id }, veri, ekler, sunucuSaati: true })
    // Without veri the part is given as '?', while the file name still says kayit. The seal then
    // doesn't fit the place it is found at, which makes the record a damaged one.
    return [
      muhurle('kayit', veri ? 'kayit' : '?', new TextEncoder().encode(govde)),
      ...ekler.map((ad) => muhurle(`ek-${ad}`, `ek-${ad}`, new Uint8Array(resimler[ad] ?? []))),
    ]
  })
  const ad = `vr.bekleyen.${sahipId}.${isletmeId}`
  await page.evaluate(
    async ({ ad, anahtar, dosyalar }) => {
      localStorage.setItem(`kati:${ad}`, anahtar)
      const dizin = JSON.parse(localStorage.getItem('vr.dizin') ?? '[]')
      // The name is added to those already listed, so other entries stay known.
      localStorage.setItem('vr.dizin', JSON.stringify([...dizin, ad]))
      const kutu = await caches.open('belgeler')
      for (const [yer, bayt] of dosyalar) await kutu.put(yer, new Response(new Uint8Array(bayt)))
    },
    { ad, anahtar: b64.enc(anahtar), dosyalar },
  )
}

const IMZA =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mNkYAAAAAYAAjCB0C8AAAAASUVORK5CYII='

/**
 * kimlikFoto holds the name of a picture, not the picture. It has to match the key under which
 * imzaliFormuKoy lays the bytes down.
 */
const MUSTERI = {
  kisi: {
    fullName: 'Ayşe Karamanoğlu',
    tcNo: '11111111111',
    birthDate: '05.03.1990',
    address: 'Çınar Mah. 3. Sok. No 5, Nilüfer',
    phone: '0532 987 65 43',
    guardian: { fullName: '', tcNo: '', phone: '', relation: '' },
  },
  aydinlatma: true,
  kimlikRiza: true,
  kimlikFoto: 'kimlik-resmi',
  beyan: true,
  personel: true,
  imza: IMZA,
}

/** A phone that was looked up just now, described and priced. */
function telefon(
  { db, isletmeId: shopId, sahipId: userId, simdi }: Dukkan,
  tur: IslemYonu,
  imei: string,
  fiyat: string,
): Taslak {
  // Lookup and registration check both take the shop's present time, so they start out fresh, and
  // a test can let them grow old by moving that clock.
  const lookup = imeiSorgula(db, { shopId, userId, imei, context: tur }, simdi())
  const edevlet = {
    result: 'import_registered',
    checkedAt: new Date(simdi()).toISOString(),
  } as const
  const kontrol = kontrolSonucu({ imei1: imei, imei2: null, lookup }, null, {
    edevlet,
    not: null,
    onaylanan: 0,
  })
  const bos = imeiUygula({ ...bosTaslak(tur), yeniCihaz: tur === 'sale' }, kontrol, simdi())
  return {
    ...bos,
    cihaz: { ...bos.cihaz, ekran: 9, govde: 8, kozmetik: 'A' },
    kontrol: { account_signed_out: true, frp_off: true },
    fiyat,
  }
}

/** Signed papers of each kind, to be issued with one more press. */
export const IMZALI_FORMLAR = {
  // Functions, because each draft needs a lookup in the running test's shop. MUSTERI is spread
  // last so that it replaces the draft's blank fields.
  purchase: (dukkan: Dukkan) => ({
    taslak: { ...telefon(dukkan, 'purchase', AG_IMEILERI.temiz, '15.000'), ...MUSTERI },
  }),
  // The customer and the signature are on the purchase side only; the sale adds just its own
  // declaration.
  swap: (dukkan: Dukkan) => ({
    alim: { ...telefon(dukkan, 'purchase', AG_IMEILERI.temiz, '15.000'), ...MUSTERI },
    satis: { ...telefon(dukkan, 'sale', AG_IMEILERI.ogrenilen, '20.000'), beyan: true },
  }),
  batch_purchase: (dukkan: Dukkan) => ({
    batchId: crypto.randomUUID(),
    toplu: {
      tur: 'purchase',
      ortak: { ...bosTaslak('purchase'), ...MUSTERI },
      satirlar: [AG_IMEILERI.temiz, AG_IMEILERI.ogrenilen].map((imei) => ({
        id: crypto.randomUUID(),
        t: telefon(dukkan, 'purchase', imei, '15.000'),
      })),
    },
  }),
}

/** One of them waits on the phone. Gives its id. */
export async function imzaliFormuKoy(
  page: Page,
  dukkan: Dukkan,
  alt: keyof typeof IMZALI_FORMLAR,
): Promise<string> {
  const id = crypto.randomUUID()
  const ozet = { tur: 'belge', alt, etiket: 'Apple iPhone 13', zaman: dukkan.simdi() }
  const ortak = { surumler: {}, personelAdi: '', denemeler: [] }
  const veri = { ...IMZALI_FORMLAR[alt](dukkan), ...ortak }
  await telefonaKoy(page, dukkan, {
    [id]: { ozet, veri, resimler: { 'kimlik-resmi': Buffer.from('kimlik') } },
  })
  return id
}
