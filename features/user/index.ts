export { Giris } from './giris/Giris'
export { useYarimKod } from './giris/useYarimKod'
export { Hesabim } from './hesap/Hesabim'
export { Hesap } from './hesap/Hesap'
export { Sss } from './hesap/Sss'
export { TemaSecimi } from './hesap/TemaSecimi'
export { useCikisSatiri } from './hesap/useCikisSatiri'
export { Davetler } from './isletme/Davetler'
export { Isletmeler } from './isletme/Isletmeler'
export { AnaIsSecici, IsSecici, OperatorSecici } from './isletme/isSecicileri'
export { LevhaYukle } from './isletme/LevhaYukle'
export { modullerAnahtari, useModuller, useModulYaz } from './isletme/useModuller'
export { useModulSecimi, useSecilmeyenModuller } from './isletme/useModulSecimi'
export { IsletmeKayit } from './kayit/IsletmeKayit'
export { YarimKayit } from './kayit/YarimKayit'
export { Sozlesmeler } from './sozlesme/Sozlesmeler'
export { SozlesmeMetni } from './sozlesme/SozlesmeMetni'
export {
  useBekleyenSozlesmeler,
  useGuncelSozlesmeler,
  useSozlesmeMetni,
} from './sozlesme/sozlesmeSorgulari'
export { useOnaylar } from './sozlesme/useOnaylar'
