// Phones and what they cost: the catalog, market prices and the dollar's rate.
export { markaLogosu } from './dizinler'
export { kurAl, useKur, useKurluDenetim } from './kur'
export * from './sorgular'
export {
  type ModelBolumu,
  modelSayfasi,
  type TelefonYigini,
  telefonYigini,
} from './telefonYigini'
export { useModelArama } from './useModelArama'
