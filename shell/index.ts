export { acilisDinle, acilisDurumu, type OtaBildirimi, useAcilisDurumu } from './acilis'
export { duzenSec, useDuzen } from './duzen'
export { EkranKapisi } from './EkranKapisi'
export { useAcikYol, useGit } from './gezinti'
export {
  type EkranYolu,
  type Hedef,
  ISLETME_DOSYALARI,
  MISAFIR_DOSYALARI,
  ROTALAR,
  type RotaKaydi,
  rota,
  rotaBul,
} from './rotalar'
export { gorenleriCoz, useTanitim } from './tanitim'
