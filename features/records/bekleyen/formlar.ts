import type { BekleyenFormu } from './depo'

/** The forms of documents: what lists call them and people say, and where one that waits here goes on. */
export const BELGE_FORMLARI = {
  purchase: { ad: 'Alım belgesi', kisaca: 'alım', pathname: '/belge/alim' },
  sale: { ad: 'Satış belgesi', kisaca: 'satış', pathname: '/belge/satis' },
  swap: { ad: 'Takas', kisaca: 'takas', pathname: '/belge/takas' },
  batch_purchase: { ad: 'Toplu alım', kisaca: 'toplu alım', pathname: '/belge/toplu-alim' },
  batch_sale: { ad: 'Toplu satış', kisaca: 'toplu satış', pathname: '/belge/toplu-satis' },
} as const satisfies Record<BekleyenFormu, { ad: string; kisaca: string; pathname: string }>
