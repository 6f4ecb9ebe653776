export {
  type BekleyenFormu,
  type BekleyenKayit,
  type BekleyenOzet,
  bekleyenOku,
  bekleyenSil,
  bekleyenSonu,
  bekleyenYaz,
  eskiBekleyenleriSil,
} from './depo'
export { formDonemi, yeniFormDonemi } from './formDonemi'
export type { Ek } from './klasor'
export {
  bekleyenAnahtari,
  useBekleyenler,
  useDigerBekleyenler,
} from './useBekleyenler'
