import { aramaDizini } from '../temel/arama'
import { jsonOku, kayitMi } from '../temel/kayit'
import { adSirasi } from '../temel/siralama'
import { yolIcinde } from './duzen'

// Which jobs stand on top of a shop's home, and how the others are grouped below them. The top
// follows use, frozen for the day so that nothing moves under a busy finger, or the user's own order.

/** A pinned top with fewer jobs is filled up by use. */
const ANA_UST_EN_AZ = 4
export const ANA_UST_EN_COK = 10
/** When a count gets here all are halved, so that new habits can overtake old ones. */
const ANA_SAYAC_TAVAN = 200

const ANA_GRUP_SIRASI: readonly string[] = [
  'Belge',
  'IMEI ağı',
  'Fiyat',
  'Pro',
  'Servis',
  'Hat',
  'Stok',
  'Ayarlar',
]

/** Groups whose title isn't their name. */
export const GRUP_AD: Readonly<Record<string, string>> = {
  'IMEI ağı': 'IMEI',
  Stok: 'Stok ve kasa',
}

export const ANA_BOS = {
  baslik: 'Ana sayfaya iş ekleyin',
  sahip:
    'Servis, stok, kasa, veresiye gibi modülleri açın; işleri burada sıralarsınız. Ücretsiz olanları hemen açabilirsiniz.',
  personel: 'İşletme sahibi modül açınca işler burada sıralanır.',
  eylem: 'Modüllere bak',
} as const

export interface AnaTercih {
  /** How often each job was opened on this phone. */
  sayac: Readonly<Record<string, number>>
  /** The user's own order; null while the top follows use. */
  sabit: readonly string[] | null
  /** The top that use gave on the business day `gun`. */
  donuk: { gun: string; ust: readonly string[] } | null
}

export const ANA_TERCIH_BOS: AnaTercih = { sayac: {}, sabit: null, donuk: null }

// --- Reading what is stored

function ustListesi(deger: unknown): string[] | null {
  if (!Array.isArray(deger)) return null
  const idler = deger.filter((id) => typeof id === 'string')
  return idler.length ? [...new Set(idler)].slice(0, ANA_UST_EN_COK) : null
}

function jsonKaydi(metin: string | null | undefined): Record<string, unknown> {
  const deger = jsonOku(metin ?? '')
  return kayitMi(deger) ? deger : {}
}

/** One shop's stored preference; a damaged field costs only itself. */
export function anaTercihCoz(metin: string | null | undefined): AnaTercih {
  const { sayac, sabit, donuk } = jsonKaydi(metin)
  const sayilar = Object.entries(kayitMi(sayac) ? sayac : {}).flatMap(([id, sayi]) =>
    typeof sayi === 'number' && Number.isFinite(sayi) && sayi >= 1 ? [[id, Math.floor(sayi)]] : [],
  )
  const ust = kayitMi(donuk) ? ustListesi(donuk.ust) : null
  return {
    sayac: Object.fromEntries(sayilar),
    sabit: ustListesi(sabit),
    // An empty top would hide every job until tomorrow.
    donuk: kayitMi(donuk) && typeof donuk.gun === 'string' && ust ? { gun: donuk.gun, ust } : null,
  }
}

/** The stored preferences of every shop used on this phone, by shop id. */
export function anaTercihleriCoz(metin: string | null | undefined): Record<string, AnaTercih> {
  return Object.fromEntries(
    Object.entries(jsonKaydi(metin)).map(([shopId, tercih]) => [
      shopId,
      anaTercihCoz(JSON.stringify(tercih)),
    ]),
  )
}

// --- Changing it

export function anaSayacArtir(tercih: AnaTercih, id: string): AnaTercih {
  const sayac = { ...tercih.sayac, [id]: (tercih.sayac[id] ?? 0) + 1 }
  if ((sayac[id] ?? 0) < ANA_SAYAC_TAVAN) return { ...tercih, sayac }
  const yarilar = Object.entries(sayac).map(([is, sayi]) => [is, Math.floor(sayi / 2)] as const)
  return { ...tercih, sayac: Object.fromEntries(yarilar.filter(([, sayi]) => sayi > 0)) }
}

/** Pins the top to a list, or lets it follow use again. */
export function anaSabitle(tercih: AnaTercih, idler: readonly string[] | null): AnaTercih {
  return { ...tercih, sabit: ustListesi(idler), donuk: null }
}

/** `ust` is what stands on top now: moving also pins the jobs that only filled it up. */
export function anaTasi(
  tercih: AnaTercih,
  ust: readonly string[],
  nereden: number,
  nereye: number,
): AnaTercih {
  const id = ust[nereden]
  if (!tercih.sabit || id === undefined) return tercih
  const sabit = ust.filter((_, sira) => sira !== nereden)
  sabit.splice(Math.max(nereye, 0), 0, id)
  return { ...tercih, sabit }
}

// --- Laying out

interface IsKimligi {
  id: string
}

function kullanimSirasi<T extends IsKimligi>(isler: readonly T[], { sayac }: AnaTercih): T[] {
  return [...isler].sort((a, b) => (sayac[b.id] ?? 0) - (sayac[a.id] ?? 0))
}

/** Freezes the top on the day's first look; returns the same preference when nothing changes. */
export function anaDondur(
  isler: readonly IsKimligi[],
  tercih: AnaTercih,
  bugun: string,
): AnaTercih {
  if (tercih.sabit || !isler.length || tercih.donuk?.gun === bugun) return tercih
  const ust = kullanimSirasi(isler, tercih).slice(0, ANA_UST_EN_COK)
  return { ...tercih, donuk: { gun: bugun, ust: ust.map(({ id }) => id) } }
}

interface AnaGrubu<T> {
  grup: string
  isler: T[]
}

/** Groups in the order in which they first occur. */
export function anaGrupla<T extends { grup: string }>(isler: readonly T[]): AnaGrubu<T>[] {
  const gruplar = new Map<string, T[]>()
  for (const is of isler) gruplar.set(is.grup, [...(gruplar.get(is.grup) ?? []), is])
  return [...gruplar].map(([grup, uyeler]) => ({ grup, isler: uyeler }))
}

function grupYeri(grup: string): number {
  const yer = ANA_GRUP_SIRASI.indexOf(grup)
  return yer < 0 ? ANA_GRUP_SIRASI.length : yer
}

export function anaDuzen<T extends IsKimligi & { grup: string }>(
  isler: readonly T[],
  tercih: AnaTercih,
): { ust: T[]; gruplar: AnaGrubu<T>[] } {
  const ust = ustIsler(isler, tercih)
  return {
    ust,
    gruplar: anaGrupla(isler.filter((is) => !ust.includes(is))).sort(
      (a, b) => grupYeri(a.grup) - grupYeri(b.grup) || adSirasi(a.grup, b.grup),
    ),
  }
}

function ustIsler<T extends IsKimligi>(isler: readonly T[], tercih: AnaTercih): T[] {
  const sira = kullanimSirasi(isler, tercih)
  const istenen = tercih.sabit ?? tercih.donuk?.ust
  if (!istenen) return sira.slice(0, ANA_UST_EN_COK)
  // Jobs go away with their module.
  const duran = istenen.flatMap((id) => isler.find((is) => is.id === id) ?? [])
  const enAz = tercih.sabit ? ANA_UST_EN_AZ : istenen.length
  const dolgu = sira.filter((is) => !duran.includes(is))
  return [...duran, ...dolgu.slice(0, Math.max(enAz - duran.length, 0))]
}

// --- Finding

export function anaAra<T>(
  ogeler: readonly T[],
  sorgu: string,
  metni: (oge: T) => string,
  ekMetni?: (oge: T) => string | null | undefined,
): T[] {
  return aramaDizini(ogeler, (oge) => [metni(oge), ekMetni?.(oge) ?? null])
    .ara(sorgu)
    .map(({ satir }) => satir)
}

// Everyone finds these by themselves.
const BILINEN_YOLLAR = ['/belge', '/imei', '/servis/yeni', '/hat/yeni', '/satis']
const KESIF_SAYISI = 3

/** A few jobs that this shop hasn't opened on this phone yet. */
export function denenmemisIsler<T extends IsKimligi & { yol: string; alt?: string | null }>(
  isler: readonly T[],
  { sayac }: AnaTercih,
): T[] {
  return isler
    .filter(
      ({ id, alt, yol }) =>
        !sayac[id] && alt && !BILINEN_YOLLAR.some((bilinen) => yolIcinde(yol, bilinen)),
    )
    .slice(0, KESIF_SAYISI)
}
