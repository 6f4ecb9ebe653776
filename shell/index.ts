export { acilisDinle, acilisDurumu, type OtaBildirimi, useAcilisDurumu } from './acilis'
export { duzenSec, useDuzen } from './duzen'
export { EkranKapisi } from './EkranKapisi'
export {
  useAcikYol,
  useEkranRouter,
  useGit,
  useKayitAc,
  useKokeGit,
  useSekmelereIn,
} from './gezinti'
export { useGirisYap } from './giris'
export { type EkranYolu, type Hedef, ISLETME_DOSYALARI, MISAFIR_DOSYALARI, rota } from './rotalar'
export { gorenleriCoz, useTanitim } from './tanitim'
export { UyelikDaveti } from './UyelikDaveti'
export { useBirakilinca } from './useBirakilinca'
export { useYarimAdi } from './YarimKalanlar'
export { useKayitAdresi, useSonucEkrani } from './yarimEkran'
