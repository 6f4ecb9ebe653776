// The phones that the shop has in stock.
export { EldekiUyarisi } from './EldekiUyarisi'
export * from './elimdeki'
export * from './istek'
export { MarkaIzgarasi } from './MarkaIzgarasi'
export { StokListesi } from './StokListesi'
export { stoguAc, stoguOku, stoktakileriOku, useStokCihazlari } from './useStokCihazlari'
