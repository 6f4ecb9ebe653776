import type { Karo, Konum, Place } from '@/domain'
import type { Sinir } from '@/platform/harita'

// The map is read in parts that lie on a fixed grid, so that neighbouring views share them.

const EN_COK_KARO = 30
const KARO_BOYLARI = [0.025, 0.1, 0.4]
/** The newest of them are kept. */
const LISTE_SINIRI = 400

/** The parts that cover what is in sight; none when that is too much to read. */
export function karolar([bati, guney, dogu, kuzey]: Sinir): Karo[] {
  if (kuzey <= guney || dogu <= bati) return []
  for (const boy of KARO_BOYLARI) {
    const [ilkSutun, ilkSira] = [Math.floor(bati / boy), Math.floor(guney / boy)]
    const sutunlar = Math.ceil(dogu / boy) - ilkSutun
    const siralar = Math.ceil(kuzey / boy) - ilkSira
    if (sutunlar * siralar > EN_COK_KARO) continue
    return Array.from({ length: sutunlar * siralar }, (_, i) =>
      karo(ilkSira + Math.floor(i / sutunlar), ilkSutun + (i % sutunlar), boy),
    ).filter(({ s, w, n, e }) => n > s && e > w)
  }
  return []
}

const karo = (sira: number, sutun: number, boy: number): Karo => ({
  s: derece(sira * boy, 90),
  w: derece(sutun * boy, 180),
  n: derece((sira + 1) * boy, 90),
  e: derece((sutun + 1) * boy, 180),
})

const derece = (deger: number, sinir: number) =>
  Math.min(sinir, Math.max(-sinir, Math.round(deger * 10_000) / 10_000))

const karoAnahtari = ({ s, w, n, e }: Karo) => [s, w, n, e].join()

/** The same list while nothing is new, so that nothing is read again. */
export function karoEkle(liste: readonly Karo[], yeniler: readonly Karo[], sinir = LISTE_SINIRI) {
  const olanlar = new Set(liste.map(karoAnahtari))
  const eklenecekler = yeniler.filter((yeni) => !olanlar.has(karoAnahtari(yeni)))
  return eklenecekler.length ? [...liste, ...eklenecekler].slice(-sinir) : liste
}

export const kutudakiler = <Yer extends Konum>(
  yerler: readonly Yer[],
  [bati, guney, dogu, kuzey]: Sinir,
): Yer[] =>
  yerler.filter(({ lat, lng }) => lat >= guney && lat <= kuzey && lng >= bati && lng <= dogu)

/** One entry for each place. The newer one stands where the first one stood. */
export function birlestir(temel: readonly Place[], ek: readonly Place[]): readonly Place[] {
  if (ek.length === 0) return temel
  return [...new Map([...temel, ...ek].map((yer) => [yer.id, yer])).values()]
}
