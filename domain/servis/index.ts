export * from './arama'
export * from './atama'
export * from './cevaplar'
export * from './durum'
export * from './durumFormu'
export * from './fiyatListesi'
export * from './garanti'
export {
  acikKalemler,
  BOS_KALEM_FORMU,
  type KalemFormu,
  type KalemGovdesi,
  KUR_YOK_METNI,
  kalemFormuDenetle,
  kalemSatirTutari,
  kalemToplami,
  parcaMaliyeti,
  servisKari,
} from './kalem'
export * from './kayit'
export * from './kayitFormu'
export * from './musteriMetni'
export * from './musteriOnayi'
export * from './musteriyeHaber'
export * from './pano'
export * from './sayfa'
export * from './sms'
export * from './smsFiltresi'
export { DIS_SERVIS_DONUS_GUNLERI } from './sozGunu'
export * from './takipKodu'
export * from './takvim'
export * from './teslim'
