export * from './cevaplar'
export * from './cihazMetni'
export * from './donem'
export * from './etiketler'
export * from './icerik'
export * from './iptal'
export * from './liste'
export * from './satisGarantisi'
export * from './sayfa'
export * from './taslak/adimlar'
export * from './taslak/bekleyen'
export {
  type CihazFormu,
  cihazUygula,
  hafizaGb,
  katalogSatiri,
  pilSagligi,
} from './taslak/cihazFormu'
export * from './taslak/deneme'
export * from './taslak/eskiTaslak'
export * from './taslak/imzalanan'
export * from './taslak/kesim'
export * from './taslak/kisi'
export { kosulunSorusu, oneriKosulu } from './taslak/kosul'
export * from './taslak/takas'
export * from './taslak/taslak'
export * from './taslak/verilen'
export * from './taslak/yerine'
export * from './toplu'
export * from './tutar'
