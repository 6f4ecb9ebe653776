export { type AlanHatasi, ApiHatasi } from './apiHatasi'
export { AYAR, SURUM_METNI } from './ayar'
export { type BildirimIzni, izinDurumu, izinIste, jetonuBirak, jetonuKaydet } from './bildirim'
export { gizli, kurulumuDogrula, type TercihAdi, tercih } from './depolar'
export { type Destek, destekIlkMesaj, useDestek, whatsappBaglantisi } from './destek'
export {
  type Dogrulama,
  gorunumAnahtari,
  gorunumNedeni,
  type Isletme,
  type IsletmeBaglami,
  type IsletmeGorunumu,
  IsletmeSaglayici,
  type IsletmeUi,
  isletmelerAnahtari,
  uiAnahtari,
  useIsletme,
  useIsletmeBaglami,
  useIsletmeBaglamiVarsa,
  useIsletmeGorunumu,
  usePermission,
} from './Isletme'
export type { Istemci } from './istemci'
export {
  type GirisCevabi,
  type Kullanici,
  type Oturum,
  type OturumDurumu,
  OturumSaglayici,
  useOturum,
  useOturumVarsa,
} from './Oturum'
export { yol } from './yol'
