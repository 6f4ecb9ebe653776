import { type Konum, metre } from '@/domain'

// Shops of one arcade often share an address, and so a spot on the map.

/** Places closer than this stand on one spot. */
const ESIK_M = 3
const YARICAP_M = 6

const ENLEM_M = 111_320

interface Yayilan<Yer> extends Konum {
  yer: Yer
}

/** Spreads the places of one spot on a circle around it: the first due north, the others clockwise. */
export function yay<Yer extends Konum & { member: boolean }>(
  yerler: readonly Yer[],
): Yayilan<Yer>[] {
  return grupla(yerler).flatMap((grup) => {
    const [tek] = grup
    if (grup.length === 1 && tek) return [{ yer: tek, lat: tek.lat, lng: tek.lng }]
    const lat = ortalama(grup.map((yer) => yer.lat))
    const lng = ortalama(grup.map((yer) => yer.lng))
    const boylamM = ENLEM_M * Math.cos((lat * Math.PI) / 180)
    const yaricap = Math.max(YARICAP_M, ((YARICAP_M * grup.length) / (2 * Math.PI)) * 1.2)
    return grup
      .sort((a, b) => Number(b.member) - Number(a.member))
      .map((yer, sira) => {
        const aci = (2 * Math.PI * sira) / grup.length
        return {
          yer,
          lat: lat + (Math.cos(aci) * yaricap) / ENLEM_M,
          lng: lng + (Math.sin(aci) * yaricap) / boylamM,
        }
      })
  })
}

const ortalama = (sayilar: readonly number[]) =>
  sayilar.reduce((toplam, sayi) => toplam + sayi, 0) / sayilar.length

/** In bands from south to north, each place is compared only with those close by. */
function grupla<Yer extends Konum>(yerler: readonly Yer[]): [Yer, ...Yer[]][] {
  const seritler = new Map<number, [Yer, ...Yer[]][]>()
  const gruplar: [Yer, ...Yer[]][] = []
  for (const yer of yerler) {
    const serit = Math.floor((yer.lat * 111_000) / ESIK_M)
    const komsular = [serit - 1, serit, serit + 1].flatMap((sira) => seritler.get(sira) ?? [])
    const grup = komsular.find(([ilk]) => metre(ilk, yer) < ESIK_M)
    if (grup) {
      grup.push(yer)
      continue
    }
    const yeni: [Yer, ...Yer[]] = [yer]
    gruplar.push(yeni)
    seritler.set(serit, [...(seritler.get(serit) ?? []), yeni])
  }
  return gruplar
}
