import type { BekleyenFormu } from './depo'

/** The forms of documents: what lists call them, and where one that waits here goes on. */
export const BELGE_FORMLARI = {
  purchase: { ad: 'Alım belgesi', pathname: '/belge/alim' },
  sale: { ad: 'Satış belgesi', pathname: '/belge/satis' },
  swap: { ad: 'Takas', pathname: '/belge/takas' },
  batch_purchase: { ad: 'Toplu alım', pathname: '/belge/toplu-alim' },
  batch_sale: { ad: 'Toplu satış', pathname: '/belge/toplu-satis' },
} as const satisfies Record<BekleyenFormu, { ad: string; pathname: string }>
