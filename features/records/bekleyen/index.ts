export {
  type BekleyenFormu,
  type BekleyenKayit,
  type BekleyenOzet,
  bekleyenOku,
  bekleyenSil,
  bekleyenYaz,
  eskiBekleyenleriSil,
} from './depo'
export { formDonemi, yeniFormDonemi } from './formDonemi'
export type { Ek } from './klasor'
export { bekleyenAnahtari, useBekleyenler } from './useBekleyenler'
