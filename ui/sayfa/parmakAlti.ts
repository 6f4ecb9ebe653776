import type { HostInstance } from 'react-native'

type Oge = NonNullable<HostInstance['parentElement']>

/** What scrolls a page. */
export type Pencere = HostInstance | null | undefined

const ustu = (oge: Oge) => oge.getBoundingClientRect().top

/** An element with all that it stands in, up to the content of the page; nothing for one of another page. */
function zinciri(oge: Oge | null, pencere: Pencere): Oge[] {
  const zincir: Oge[] = []
  for (let biri = oge; biri !== pencere; biri = biri.parentElement) {
    if (!biri) return []
    zincir.push(biri)
  }
  return zincir
}

/** How far an element stands below the upper end of its page's content, wherever that has been scrolled to. */
export function icindekiYeri(oge: Oge | null, pencere: Pencere): number | undefined {
  const icerik = zinciri(oge, pencere).at(-1)
  return oge && icerik ? ustu(oge) - ustu(icerik) : undefined
}

/** How far the page of an element has been scrolled. */
export function konumu(oge: Oge | null, pencere: Pencere): number {
  const icerik = zinciri(oge, pencere).at(-1)
  return icerik && pencere ? ustu(pencere) - ustu(icerik) : 0
}

/** What is pressed shrinks a little meanwhile. */
const BASILMA_PAYI = 4

/** What comes later, such as a list that was read anew, is no answer to the press any more. */
const CEVAP_MS = 10_000

/**
 * Keeps what was pressed where it is when something above it opens or closes, also once an answer has come. Where it
 * has gone itself, the nearest thing around it stays.
 */
export function parmakAlti(pencere: () => Pencere, kaydir: (konum: number) => void) {
  let tutulanlar: { oge: Oge; yer: number }[] = []
  let basildi = 0

  function tut(oge: Oge) {
    const zincir = zinciri(oge, pencere())
    const icerik = zincir.at(-1)
    const bas = icerik ? ustu(icerik) : 0
    tutulanlar = zincir.map((oge) => ({ oge, yer: ustu(oge) - bas }))
  }
  const birak = () => {
    tutulanlar = []
  }

  return {
    /** An event may name its element by a number, as React Native did once. */
    basilaniTut(oge: Oge | number | null) {
      basildi = performance.now()
      if (oge && typeof oge === 'object') tut(oge)
      else birak()
    },
    birak,
    cevapGeldi() {
      if (konumu(tutulanlar.at(-1)?.oge ?? null, pencere()) < 1) birak()
    },
    yerindeTut() {
      if (performance.now() - basildi > CEVAP_MS) return
      const kalan = tutulanlar.find(({ oge }) => oge.getBoundingClientRect().height > 0)
      if (!kalan) return
      const { oge, yer } = kalan
      const fark = (icindekiYeri(oge, pencere()) ?? yer) - yer
      if (Math.abs(fark) <= BASILMA_PAYI) return
      const konum = konumu(oge, pencere())
      const sayfaBoyu = pencere()?.getBoundingClientRect().height ?? 0
      tut(oge)
      // Whoever has scrolled it out of sight looks at something else by now.
      if (yer >= konum && yer <= konum + sayfaBoyu) kaydir(Math.max(0, konum + fark))
    },
  }
}
