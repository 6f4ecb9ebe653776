export * from './arama'
export * from './atama'
export * from './cevaplar'
export * from './durum'
export * from './durumFormu'
export * from './garanti'
export * from './gelisHali'
export * from './kayit'
export * from './kayitFormu'
export * from './musteri/musteriMetni'
export * from './musteri/musteriOnayi'
export * from './musteri/musteriyeHaber'
export * from './musteri/sms'
export * from './musteri/smsFiltresi'
export * from './musteri/takipKodu'
export * from './pano'
export * from './sayfa'
export { DIS_SERVIS_DONUS_GUNLERI } from './sozGunu'
export * from './takvim'
export * from './teslim'
export * from './ucret/fiyatListesi'
export {
  acikKalemler,
  BOS_KALEM_FORMU,
  type KalemGovdesi,
  KUR_YOK_METNI,
  kalemFormuDenetle,
  kalemSatirTutari,
  kalemToplami,
  parcaMaliyeti,
  servisKari,
  stoktanTakilanlar,
} from './ucret/kalem'
export * from './yeniServis'
