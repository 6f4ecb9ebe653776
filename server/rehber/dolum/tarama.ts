import { istanbulSaati } from '../istanbul'
import { TARAMA_ARAMALARI } from './aramalar'
import { yerAnahtari } from './ilIlce'
import { IL_ILCELERI } from './ilIlceleri'

/** Which district is scanned next, what for, and when scanning has to stop. */

/** What is asked of the map service; null when the table doesn't have the province or a district. */
export function taramaSorgulari(
  il: string,
  ilceler: readonly string[] = [],
  aramalar: readonly string[] = TARAMA_ARAMALARI,
): string[] | null {
  const hepsi = Object.hasOwn(IL_ILCELERI, il) ? IL_ILCELERI[il] : undefined
  if (!hepsi || ilceler.some((ilce) => !hepsi.includes(ilce))) return null
  return (ilceler.length > 0 ? ilceler : hepsi).flatMap((ilce) => {
    const ilAdiVar = yerAnahtari(ilce).includes(yerAnahtari(il))
    return aramalar.map((arama) => `${arama} ${ilAdiVar ? ilce : `${ilce} ${il}`}`)
  })
}

// --- The round through all districts

export interface Ilce {
  il: string
  ilce: string
}

type IlceTablosu = Readonly<Record<string, readonly string[]>>

const TURK_ALFABESI = new Intl.Collator('tr')

export const ilceSirasi = (tablo: IlceTablosu): Ilce[] =>
  Object.entries(tablo)
    .sort(([a], [b]) => TURK_ALFABESI.compare(a, b))
    .flatMap(([il, ilceler]) => ilceler.map((ilce) => ({ il, ilce })))

interface SonTarama extends Ilce {
  at: string
}

/** The district that has waited longest. `yeniTur`: all have been scanned since, and a new round begins. */
export function siradakiIlce(
  tablo: IlceTablosu,
  sonTaramalar: readonly SonTarama[],
  once: string,
): (Ilce & { yeniTur: boolean }) | null {
  const anahtar = ({ il, ilce }: Ilce) => `${il}/${ilce}`
  const sonlar = new Map(
    sonTaramalar.map((tarama) => [anahtar(tarama), Date.parse(tarama.at)] as const),
  )
  const [ilk] = ilceSirasi(tablo)
    .map((yer) => ({ yer, son: sonlar.get(anahtar(yer)) ?? Number.NEGATIVE_INFINITY }))
    .sort((a, b) => (a.son === b.son ? 0 : a.son - b.son))
  return ilk ? { ...ilk.yer, yeniTur: ilk.son >= Date.parse(once) } : null
}

/** When automatic scans run that may only run at night. */
export function geceMi(an: number): boolean {
  const saat = istanbulSaati(an)
  return saat >= 1 && saat < 8
}

// --- When to stop

/** Latest runs that all failed, that all found nothing, that all found less than half. */
const DURMA_DUSEN = 3
const DURMA_BOS = 5
const DURMA_AZ = 3
/** Half of a few places says nothing. */
const AZ_ESIK = 4
/** How a run's error begins when the scanner was shown a verification page. */
const GOOGLE_ENGELI = 'Google engeli'

const EN_UZUN_HATA = 150

export interface TaramaKosusu {
  status: 'queued' | 'running' | 'done' | 'failed' | 'cancelled'
  error: string | null
  /** Rows that the search gave back. */
  rowsFound: number
  /** Places that it found, and that the district's scan before it had found. */
  found: number
  prevFound?: number
}

/** Why automatic scanning has to stop, or null. The newest run comes first. */
export function otomatikDurmali(kosular: readonly TaramaKosusu[]): string | null {
  const gecerli = kosular.filter(({ status }) => status !== 'cancelled')
  const sonlar = (adet: number, uyar: (kosu: TaramaKosusu) => boolean) =>
    gecerli.length >= adet && gecerli.slice(0, adet).every(uyar)
  const [son] = gecerli

  if (son?.status === 'failed' && son.error?.startsWith(GOOGLE_ENGELI)) {
    return 'Google bu sunucuyu engelledi (doğrulama sayfası çıktı). Genelde birkaç saat ile bir gün içinde kalkar.'
  }
  if (sonlar(DURMA_DUSEN, ({ status }) => status === 'failed')) {
    const hata = son?.error ? ` (${son.error.slice(0, EN_UZUN_HATA)})` : ''
    return `Son ${DURMA_DUSEN} tarama düştü${hata}.`
  }
  if (sonlar(DURMA_BOS, ({ status, rowsFound }) => status === 'done' && rowsFound === 0)) {
    return `Son ${DURMA_BOS} ilçede Google hiç sonuç döndürmedi; erişim engellenmiş olabilir.`
  }
  if (sonlar(DURMA_AZ, yarisindanAz)) {
    return `Son ${DURMA_AZ} ilçede önceki taramanın yarısından az dükkân çıktı; Google sonuçları kısıyor olabilir.`
  }
  return null
}

const yarisindanAz = ({ status, found, prevFound = 0 }: TaramaKosusu) =>
  status === 'done' && prevFound >= AZ_ESIK && found * 2 < prevFound

// --- Places that scans no longer see

/** So many scans in a row without it, and a place counts as closed. */
export const KAPANMIS_ESIK = 2

/** A scan that found nothing, or has nothing to compare with, tells of no closed shop. */
export const kapanmisSayilabilir = (simdiki: number, onceki: number) => simdiki > 0 && onceki > 0

export function gorunmemeSayaci(sayac: number, goruldu: boolean, sayilir: boolean): number {
  if (goruldu) return 0
  return sayilir ? sayac + 1 : sayac
}
