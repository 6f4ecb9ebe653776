export { markaLogosu } from './dizinler'
export { ModelBuyukFoto, ModelKucukFoto, modelFotoUrl } from './ModelFotosu'
export * from './sorgular'
export {
  type ModelBolumu,
  modelSayfasi,
  type TelefonYigini,
  telefonYigini,
} from './telefonYigini'
export { useModelArama } from './useModelArama'
export { YurtDisiKarti } from './YurtDisiKarti'
