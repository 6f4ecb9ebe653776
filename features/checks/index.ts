export { ImeiAg } from './ag/ImeiAg'
export { Calindi } from './Calindi'
export { EdevletSonucKutusu, edevletDisarida } from './edevlet/EdevletSonucKutusu'
export { edevletAlinamadi, edevletKisa } from './edevlet/edevletMetni'
export { type Edevlet, useEdevlet } from './edevlet/useEdevlet'
export { FaturaBilgileri } from './fatura/FaturaBilgileri'
export { FaturaDogrula } from './fatura/FaturaDogrula'
export { KarekodKontrolleri } from './fatura/KarekodKontrolleri'
export { KarekodTarayici } from './fatura/KarekodTarayici'
export { GibSorgu } from './gib/GibSorgu'
export type { GibBulgusu } from './gib/useGibSorgu'
export { ImeiBildirim } from './kayip/ImeiBildirim'
export { ImeiBildirimler } from './kayip/ImeiBildirimler'
export { ImeiBildirimYeni } from './kayip/yeni/ImeiBildirimYeni'
export { aktar } from './kontrol/aktar'
export { Imei } from './kontrol/Imei'
export { ImeiCheck } from './kontrol/ImeiCheck'
export { Kontrol } from './kontrol/Kontrol'
export { BarkodTarayici } from './tarayici/BarkodTarayici'
export {
  AYAR_YOLU,
  fotografSec,
  goruntudenImei,
  HAKKINDA_EKRANI,
  OKUMA_HATASI,
} from './tarayici/fotograf'
export { KameraDugmeleri } from './tarayici/KameraDugmeleri'
export { KodOkuyucu, OkuyucuKutusu } from './tarayici/OkuyucuKutusu'
export { type QrTaramasi, QrTarayici } from './tarayici/QrTarayici'
export { Tarayici } from './tarayici/Tarayici'
export type { DigerKodlar } from './tarayici/tarama'
