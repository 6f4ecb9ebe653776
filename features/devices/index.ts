// The phones that the shop has in stock.
export * from './elimdeki'
export * from './istek'
export { MarkaIzgarasi } from './MarkaIzgarasi'
export type { StokTaramasi } from './okunanCihaz'
export { StokListesi } from './StokListesi'
export { stoguAc, stoguOku, useStokCihazlari } from './useStokCihazlari'
