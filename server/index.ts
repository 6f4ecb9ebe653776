export {
  anahtarlariAc,
  isletmeMuhru,
  sifrelemeKur,
  type TelefonKaydi,
  telefonKur,
} from './anahtarlar'
export { BELGE_IMEILERI, belgeOrnekleri } from './belge'
export { BILDIRIM_TURLERI } from './bildirimMetni'
export { EDEVLET_IMEILERI } from './disSiteler'
export { gidenler, sonKod } from './giden'
export {
  AG_IMEILERI,
  agDoldur,
  bildireniAskiyaAl,
  itirazlariKabulEt,
  itirazlariReddet,
  kanitAc,
  kayipReddet,
  kayipYayinla,
} from './imei'
export {
  isletmeAskiyaAl,
  isletmeOnayla,
  isletmeReddet,
  modulAyarla,
  uyeEkle,
  yenilikYayinla,
} from './isletme'
export { pazarDoldur } from './katalog'
export { isletmeKur, kullaniciKur, veritabaniKur } from './kurulum'
export { oturumAc } from './oturum'
export { krediYaz, sahiplenmeyeKarar, yorumGizle } from './rehber'
export {
  REHBER_KONUMU,
  REHBER_ORNEKLERI,
  type RehberOrnegi,
  rehberOrnekleri,
  ulkeyiTara,
} from './rehber/doldur'
export { SERVIS_ORNEKLERI, servisOrnekleri } from './servis'
export { metinYayinla } from './sozlesme'
export { stokDoldur } from './stok'
export { sunucuKur } from './sunucu'
export { Veritabani } from './veritabani'
export { isiYap } from './zamanliIsler'
