export * from './ayar'
export { fisBaytlari, fisOnizleme } from './baytlar'
export { denemeFisSatirlari } from './deneme'
export type { FisSatiri } from './satir'
