interface Ozellik {
  /** How many sell it new, whatever chance says. */
  satan?: number
  /** All offers were last seen days ago. */
  eski?: true
  /** Stores don't tell its colours. */
  renksiz?: true
  /** No shop has traded it used. */
  islemsiz?: true
  /** Nobody knows its specifications. */
  ozelliksiz?: true
}

/** Phones on which a screen has something special to show. */
export const OZEL: Readonly<Record<string, Ozellik>> = {
  'nova 13': { satan: 0, islemsiz: true },
  // What its maker asks is all there is.
  'Galaxy S25 Edge': { satan: 0 },
  'Galaxy S25 FE': { satan: 1 },
  'Redmi Note 14 Pro': { satan: 3 },
  'iPhone 16 Plus': { eski: true },
  'Galaxy A56': { renksiz: true },
  'GM 24 Pro': { ozelliksiz: true },
  'VIA X40': { ozelliksiz: true },
}
