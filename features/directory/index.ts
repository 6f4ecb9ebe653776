// The shop finder: places on a map and in lists, and what people do with them.

export { Bul } from './bul/Bul'
export { konumIstegi, konumuBul } from './bul/konum'
export { DukkanSatiri } from './bul/yer/DukkanSatiri'
export { Dukkan } from './dukkan/Dukkan'
export { DukkanDuzenle } from './duzenle/DukkanDuzenle'
export { Favoriler } from './favori/Favoriler'
export { AyarlarReklam } from './reklam/AyarlarReklam'
export * from './sorgular'
export { YorumYaz } from './yorum/YorumYaz'
