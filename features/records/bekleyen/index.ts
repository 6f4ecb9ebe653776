export {
  type BekleyenFormu,
  type BekleyenOzet,
  bekleyenOku,
  bekleyenSil,
  bekleyenSonu,
  bekleyenYaz,
  eskiBekleyenleriSil,
} from './depo'
export { formDonemi, yeniFormDonemi } from './formDonemi'
export {
  bekleyenAnahtari,
  bekleyenlerAnahtari,
  useBekleyenler,
  useTumBekleyenler,
} from './useBekleyenler'
