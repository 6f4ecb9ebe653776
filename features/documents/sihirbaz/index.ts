export { type KesimBilgisi, KesimKapisi, metinSurumleri } from './KesimKapisi'
export { SihirbazSayfasi } from './SihirbazSayfasi'
export { type BelgeAkisi, useBelgeAdimlari } from './useBelgeAdimlari'
export { oneriAnahtari, useBelgeOnerisi } from './useBelgeOnerisi'
