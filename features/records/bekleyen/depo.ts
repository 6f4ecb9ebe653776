import { hazirla, wipe } from '@/crypto'
import { type Gelen, type IslemYonu, jsonOku, kayitMi, saatBilinir, suAn, taninan } from '@/domain'
import { belgeOku, belgeZamani } from '@/platform/dosya'
import { anahtarliIsletmeler, baskasiOlabilir, okumaAnahtarlari, yazmaAnahtari } from './anahtar'
import {
  type Ek,
  ekAdi,
  fazlalariSil,
  govdeAdi,
  kayitNolari,
  kayitSil,
  kayitYaz,
  toparla,
} from './klasor'
import { type KayitMuhru, kayitMuhru } from './muhur'

// What couldn't be sent for lack of a network waits on the phone, sealed, until it is sent or too old.
// The records of all users of a shop lie in one folder, each under the key of the user who keeps it.

/** The form that a document goes on in. */
export type BekleyenFormu = IslemYonu | 'swap' | 'batch_purchase' | 'batch_sale'

export interface BekleyenOzet {
  id: string
  /**
   * A trade document, a repair ticket, one that is only half written down, a sale at the counter, or what nobody's
   * key opens any more. Other versions may know more.
   */
  tur: Gelen<'belge' | 'servis' | 'yarimServis' | 'satis' | 'bozuk'>
  /** Null for all but documents. */
  alt: Gelen<BekleyenFormu> | null
  /** Names the phone in lists. */
  etiket: string
  /** When it was saved, in milliseconds of the server's clock. */
  zaman: number
  /** Of a draft that nobody has sent yet: the time in which its form was open, see `formDonemi`. */
  donem?: string
  /** The IMEIs of phones that the shop buys with it. */
  alinan?: readonly string[]
  /** Why it failed while nobody looked at its form. */
  red?: string
  /** Its user has given it up: it stays until it is known whether an attempt got through. */
  birakildi?: boolean
  /** The number of the paper that it has become. Nobody has seen that yet. */
  kesildi?: string
}

export interface BekleyenKayit<Veri> {
  ozet: BekleyenOzet
  veri: Veri
  ekler: Record<string, Uint8Array>
  /** False for what versions of the app have kept that went by the phone's own clock. */
  sunucuSaati: boolean
}

interface Govde {
  ozet: BekleyenOzet
  veri: unknown
  /** The attachments' names. */
  ekler: string[]
  /** Its time is the server's. Without this it is the phone's own. */
  sunucuSaati?: boolean
}

/** A time by the phone's clock, which may have been right then and wrong now, or the other way round. */
function telefonZamani(yazilan: number): number {
  const duzeltilen = suAn(yazilan)
  const uzaklik = (zaman: number) => Math.abs(suAn() - zaman)
  return uzaklik(duzeltilen) < uzaklik(yazilan) ? duzeltilen : yazilan
}

/** Another version of the app may have written it. */
function govdeCoz(bayt: Uint8Array, id: string, yazildi: number): Govde {
  const okunan = jsonOku(new TextDecoder().decode(bayt))
  const { ozet, veri, ekler, sunucuSaati } = kayitMi(okunan) ? okunan : {}
  const { etiket, zaman, ...digerleri } = kayitMi(ozet) ? ozet : {}
  return {
    ozet: {
      ...(digerleri as Omit<BekleyenOzet, 'etiket' | 'zaman'>),
      id,
      etiket: typeof etiket === 'string' ? etiket : '',
      zaman:
        typeof zaman !== 'number' ? yazildi : sunucuSaati === true ? zaman : telefonZamani(zaman),
    },
    veri,
    ekler: Array.isArray(ekler) ? ekler : [],
    sunucuSaati: sunucuSaati === true,
  }
}

const BEKLEYEN_OMRU_MS = 7 * 86_400_000

/** Whatever a phone's clock says: a signed document can't be made again. */
const suresiDoldu = (ozet: BekleyenOzet) => saatBilinir() && suAn() > bekleyenSonu(ozet)

/** When the phone deletes it, in milliseconds. */
export const bekleyenSonu = ({ zaman }: BekleyenOzet): number => zaman + BEKLEYEN_OMRU_MS

const klasorAdi = (isletmeId: string) => `bekleyen/${isletmeId}`

/** An id may come from a link, where it could name any file. */
const kimlikOlamaz = (id: string) => /[/\\.]/.test(id)

let sira: Promise<unknown> = Promise.resolve()

/** One after the other: a listing would take the files of a write under way for leftovers. */
function sirayla<Sonuc>(is: () => Promise<Sonuc>): Promise<Sonuc> {
  // Without the library nothing opens, and every record would pass for damaged.
  const sonuc = sira.then(hazirla).then(is)
  sira = sonuc.catch(() => {})
  return sonuc
}

/**
 * Saves a record, in place of an earlier one of the same id. When this fails, nothing of it is saved and
 * the earlier one stands.
 */
export function bekleyenYaz(
  kullaniciId: string,
  isletmeId: string,
  ozet: BekleyenOzet,
  veri: object,
  ekler: Readonly<Record<string, Ek>> = {},
): Promise<void> {
  return sirayla(async () => {
    const anahtar = await yazmaAnahtari(kullaniciId, isletmeId)
    try {
      const { muhurle } = kayitMuhru(anahtar, kullaniciId, isletmeId, ozet.id)
      const govde: Govde = { ozet, veri, ekler: Object.keys(ekler), sunucuSaati: true }
      const muhurluGovde = muhurle('kayit', new TextEncoder().encode(JSON.stringify(govde)))
      const muhurluEkler = Object.entries(ekler).map(([ad, { oku, degismez }]) => ({
        ad,
        degismez,
        oku: async () => muhurle(`ek-${ad}`, await oku()),
      }))
      await kayitYaz(klasorAdi(isletmeId), ozet.id, muhurluGovde, muhurluEkler)
    } finally {
      wipe(anahtar)
    }
  })
}

const yazilmaZamani = async (klasor: string, id: string) =>
  telefonZamani(await belgeZamani(klasor, govdeAdi(id)))

/**
 * Null when this phone keeps no such record of the user, or can't open it. One that isn't whole is deleted; one
 * that the phone fails to read stays, and this fails.
 */
export function bekleyenOku<Veri>(
  kullaniciId: string,
  isletmeId: string,
  id: string,
): Promise<BekleyenKayit<Veri> | null> {
  return sirayla(async () => {
    if (kimlikOlamaz(id)) return null
    return anahtarlarla(kullaniciId, isletmeId, async (anahtarlar) => {
      if (!anahtarlar.has(kullaniciId)) return null
      await toparla(klasorAdi(isletmeId), id)
      const acilan = await govdeyiAc(anahtarlar, isletmeId, id)
      if (acilan?.sahibi !== kullaniciId) return null
      const ekler = await ekleriAc(acilan, isletmeId, id)
      const { ozet, veri, sunucuSaati = false } = acilan.govde
      return ekler && { ozet, veri: veri as Veri, ekler, sunucuSaati }
    })
  })
}

async function ekleriAc(
  { muhur, govde }: Acilan,
  isletmeId: string,
  id: string,
): Promise<Record<string, Uint8Array> | null> {
  const klasor = klasorAdi(isletmeId)
  const ekler: Record<string, Uint8Array> = {}
  for (const ad of govde.ekler) {
    const muhurlu = await belgeOku(klasor, ekAdi(id, ad))
    const bayt = muhurlu && muhur.ac(`ek-${ad}`, muhurlu)
    if (!bayt) {
      await kayitSil(klasor, id)
      return null
    }
    ekler[ad] = bayt
  }
  return ekler
}

export function bekleyenSil(_kullaniciId: string, isletmeId: string, id: string): Promise<void> {
  return sirayla(async () => {
    if (!kimlikOlamaz(id)) await kayitSil(klasorAdi(isletmeId), id)
  })
}

/**
 * The user's records, oldest first, and those that nobody's key opens: whoever lost them has to know. Deletes what
 * is too old, and what was left half done.
 */
export function bekleyenListe(kullaniciId: string, isletmeId: string): Promise<BekleyenOzet[]> {
  return sirayla(async () => {
    const kimlikler = await kayitNolari(klasorAdi(isletmeId))
    if (kimlikler.length === 0) return []
    const baskasinin = await baskasiOlabilir()
    return anahtarlarla(kullaniciId, isletmeId, async (anahtarlar) => {
      const ozetler: BekleyenOzet[] = []
      for (const id of kimlikler) {
        // A file that can't be read or deleted now costs no other record, and stays for the next time.
        const bakilan = await gozdenGecir(anahtarlar, isletmeId, id).catch(() => null)
        if (!bakilan) continue
        const { sahibi, ozet } = bakilan
        if (sahibi === null ? !baskasinin : sahibi === kullaniciId) ozetler.push(ozet)
      }
      return ozetler.sort((a, b) => a.zaman - b.zaman)
    })
  })
}

/**
 * Deletes what is too old in every shop. Nobody lists the records of a shop any more on the phone of a
 * member who has left it.
 */
export async function eskiBekleyenleriSil(): Promise<void> {
  for (const isletmeId of await anahtarliIsletmeler()) {
    const kimlikler = await kayitNolari(klasorAdi(isletmeId))
    if (kimlikler.length > 0) await bekleyenListe('', isletmeId)
  }
}

type Anahtarlar = ReadonlyMap<string, Uint8Array>

async function anahtarlarla<Sonuc>(
  kullaniciId: string,
  isletmeId: string,
  is: (anahtarlar: Anahtarlar) => Promise<Sonuc>,
): Promise<Sonuc> {
  const anahtarlar = await okumaAnahtarlari(kullaniciId, isletmeId)
  try {
    return await is(anahtarlar)
  } finally {
    wipe(...anahtarlar.values())
  }
}

interface Acilan {
  /** The user who keeps the record. */
  sahibi: string
  muhur: KayitMuhru
  govde: Govde
}

/** Null without a body, and for one that no user's key opens. */
async function govdeyiAc(
  anahtarlar: Anahtarlar,
  isletmeId: string,
  id: string,
): Promise<Acilan | null> {
  const klasor = klasorAdi(isletmeId)
  const muhurlu = await belgeOku(klasor, govdeAdi(id))
  if (!muhurlu) return null
  for (const [sahibi, anahtar] of anahtarlar) {
    const muhur = kayitMuhru(anahtar, sahibi, isletmeId, id)
    const bayt = muhur.ac('kayit', muhurlu)
    if (!bayt) continue
    return { sahibi, muhur, govde: govdeCoz(bayt, id, await yazilmaZamani(klasor, id)) }
  }
  return null
}

async function gozdenGecir(
  anahtarlar: Anahtarlar,
  isletmeId: string,
  id: string,
): Promise<{ sahibi: string | null; ozet: BekleyenOzet } | null> {
  const klasor = klasorAdi(isletmeId)
  const dosyalar = await toparla(klasor, id)
  if (!dosyalar.includes(govdeAdi(id))) {
    await kayitSil(klasor, id)
    return null
  }
  const acilan = await govdeyiAc(anahtarlar, isletmeId, id)
  const ozet = acilan?.govde.ozet ?? {
    id,
    tur: 'bozuk',
    alt: null,
    etiket: '',
    zaman: await yazilmaZamani(klasor, id),
  }
  if (suresiDoldu(ozet)) {
    await kayitSil(klasor, id)
    return null
  }
  // Nobody knows here what belongs to a record of another kind.
  if (acilan && taninan(['belge', 'servis', 'satis'], ozet.tur)) {
    await fazlalariSil(klasor, id, dosyalar, acilan.govde.ekler).catch(() => {})
  }
  return { sahibi: acilan?.sahibi ?? null, ozet }
}
