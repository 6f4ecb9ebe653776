export {
  type BekleyenFormu,
  type BekleyenKayit,
  type BekleyenOzet,
  bekleyenListe,
  bekleyenOku,
  bekleyenSil,
  bekleyenSonu,
  bekleyenYaz,
  eskiBekleyenleriSil,
} from './depo'
export { formDonemi, KAPANDI, yeniFormDonemi } from './formDonemi'
export { BELGE_FORMLARI } from './formlar'
export { useArkadaKalan } from './useArkadaKalan'
export {
  bekleyenAnahtari,
  bekleyenlerAnahtari,
  useBekleyenler,
  useTumBekleyenler,
} from './useBekleyenler'
export { useYolda, yoldakiBitince, yoldaTut } from './yolda'
