export { ApiHatasi, oturumBitti, reddedildi, yoksaNull } from './apiHatasi'
export { aralikli } from './aralikli'
export { AYAR, SURUM_METNI, TELEFON_ADI } from './ayar'
export { type BildirimIzni, bildirimeHazirla, izinDurumu, izinIste, jetonuKaydet } from './bildirim'
export { birKez, cevapsiz, tekrariBitince } from './birKez'
export { tamamla } from './cevap'
export { DepoHatasi } from './depoHatasi'
export { dizinEksik, gizli, tercih } from './depolar'
export { useDestek } from './destek'
export { enCok } from './enCok'
export {
  gorunumAnahtari,
  gorunumNedeni,
  type IsletmeBaglami,
  IsletmeSaglayici,
  isletmeAnahtari,
  isletmelerAnahtari,
  isletmeleriOku,
  uiAnahtari,
  uiSorgusu,
  useIsletme,
  useIsletmeBaglami,
  useIsletmeBaglamiVarsa,
  useIsletmeGorunumu,
  usePermission,
} from './Isletme'
export type { Istemci } from './istemci'
export {
  EkranBaglami,
  ekranlarBirakilir,
  useAcikPencere,
  useEkranBirakildi,
  useEkranBitti,
  useEkranYarimMi,
  useYarimIs,
  useYarimIsVar,
  useYarimOlanlar,
  yarimEkranlar,
} from './nobet'
export {
  type OturumDurumu,
  OturumSaglayici,
  oturumuUyandir,
  useOturum,
  useOturumVarsa,
} from './Oturum'
export { jetonuSakla, type OturumEksigi, useOturumEksigi } from './oturumJetonu'
export { cevapYeni, okumayiIzle, yazidanSonraOkundu, yazilanaDek } from './yeniCevap'
export { yol } from './yol'
