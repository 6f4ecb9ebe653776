export { Davetler } from './Davetler'
export { Giris } from './Giris'
export { Hesap } from './Hesap'
export { IsletmeKayit } from './IsletmeKayit'
export { Isletmeler } from './Isletmeler'
export { AnaIsSecici, IsSecici, OperatorSecici } from './isSecicileri'
export { LevhaYukle } from './LevhaYukle'
export { Onay } from './Onay'
export { Sozlesmeler } from './Sozlesmeler'
export { SozlesmeMetni } from './SozlesmeMetni'
export { Sss } from './Sss'
export {
  type LegalDocument,
  onayKaydi,
  useBekleyenSozlesmeler,
  useGuncelSozlesmeler,
} from './sozlesmeSorgulari'
export { useCikisSatiri } from './useCikisSatiri'
export { type IsTipi, useIsTipleri } from './useIsTipleri'
export { type IsletmeModulu, modullerAnahtari, useModuller } from './useModuller'
