// Reads the pages of price, store, maker and specification sites.

export { type GsmCihazi, gsmCihaz } from './gsm/cihaz'
export { gsmKiyas } from './gsm/kiyas'
export { gsmAdres } from './gsm/kurallar'
export { gsmListe, gsmMarkalar, gsmResimler } from './gsm/liste'
export { adrestekiSayfa, kayitliResim, kayitliSayfa } from './sayfalar'
export * from './teslimat'
export { appleOzellikSayfasi } from './uretici/appleOzellik'
