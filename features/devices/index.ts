// The phones that the shop has in stock.
export { MarkaIzgarasi } from './MarkaIzgarasi'
export type { StokTaramasi } from './okunanCihaz'
export { StokListesi } from './StokListesi'
export { useStokCihazlari } from './useStokCihazlari'
