export { markaLogosu } from './dizinler'
export * from './sorgular'
export {
  type ModelBolumu,
  modelSayfasi,
  type TelefonYigini,
  telefonYigini,
} from './telefonYigini'
export { useModelArama } from './useModelArama'
