export {
  type BekleyenKayit,
  type BekleyenOzet,
  bekleyenOku,
  bekleyenSil,
  bekleyenYaz,
} from './depo'
export { bekleyenAnahtari, useBekleyenler } from './useBekleyenler'
