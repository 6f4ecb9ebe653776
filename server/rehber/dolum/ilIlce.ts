import { tekBosluk } from '@/domain'
import { IL_ILCELERI } from './ilIlceleri'

/** Finds the province and the district that an outside address means, in the names of the table. */

interface IlIlce {
  il: string | null
  ilce: string | null
}

/** No letters are folded: "Istanbul" isn't "İstanbul". */
export const yerAnahtari = (ad: string) => tekBosluk(ad.toLocaleLowerCase('tr'))

const ILLER = new Map(Object.keys(IL_ILCELERI).map((il) => [yerAnahtari(il), il]))

/** Several provinces may have a district of one name. */
const ILCELER = Map.groupBy(
  Object.entries(IL_ILCELERI).flatMap(([il, ilceler]) => ilceler.map((ilce) => ({ il, ilce }))),
  ({ ilce }) => yerAnahtari(ilce),
)

const bolumler = (metin: string | null | undefined) =>
  (metin ?? '')
    .split('/')
    .map((bolum) => bolum.trim())
    .filter(Boolean)

/** "… 34710 Kadıköy/İstanbul" */
const ADRES_SONU = /\d{5}\s+([^,]+)$/

/** What an address ends in, where it ends in a province. */
function adrestenBul(adres: string | null): { il: string; parcalar: string[] } | undefined {
  const parcalar = bolumler(ADRES_SONU.exec(adres ?? '')?.[1])
  const il = ILLER.get(yerAnahtari(parcalar.pop() ?? ''))
  return il ? { il, parcalar } : undefined
}

export function resolveIlIlce(
  state: string | null,
  city: string | null,
  address: string | null,
): IlIlce {
  const yazilan = bolumler(city)
  const adresteki = !state && yazilan.length === 0 ? adrestenBul(address) : undefined
  const il = adresteki?.il ?? ILLER.get(yerAnahtari(state ?? ''))
  const adaylar = ilceAdaylari(adresteki?.parcalar ?? yazilan, il)

  const ildeki = adaylar
    .flatMap((aday) => ILCELER.get(aday) ?? [])
    .find((yer) => il !== undefined && yer.il === il)
  if (ildeki) return ildeki
  // The district knows its province better than the record does.
  const tekOlan = adaylar.map((aday) => ILCELER.get(aday) ?? []).find(({ length }) => length === 1)
  if (tekOlan?.[0]) return tekOlan[0]
  const benzeyen = il && benzeyenIlce(il, adaylar)
  return benzeyen ? { il, ilce: benzeyen } : { il: il ?? state, ilce: city }
}

/** The last part first, for it is the smallest; "adana seyhan" also stands for "seyhan". */
const ilceAdaylari = (parcalar: readonly string[], il: string | undefined) =>
  parcalar.toReversed().flatMap((parca) => {
    const aday = yerAnahtari(parca)
    const onEk = il && `${yerAnahtari(il)} `
    return onEk && aday.startsWith(onEk) ? [aday, aday.slice(onEk.length)] : [aday]
  })

const EN_KISA_BENZEYEN = 4

/** A single slip of the pen, where only one district can be meant. */
function benzeyenIlce(il: string, adaylar: readonly string[]): string | undefined {
  for (const aday of adaylar) {
    if (aday.length < EN_KISA_BENZEYEN) continue
    const [ilk, ...digerleri] = (IL_ILCELERI[il] ?? []).filter((ilce) =>
      birHarfFarki(yerAnahtari(ilce), aday),
    )
    if (ilk && digerleri.length === 0) return ilk
  }
  return undefined
}

/** At most one letter was added, left out or taken for another. */
function birHarfFarki(a: string, b: string): boolean {
  const [uzun, kisa] = a.length >= b.length ? [a, b] : [b, a]
  if (uzun.length - kisa.length > 1) return false
  let ayni = 0
  while (ayni < kisa.length && uzun[ayni] === kisa[ayni]) ayni++
  return uzun.slice(ayni + 1) === kisa.slice(uzun.length === kisa.length ? ayni + 1 : ayni)
}
