export { anahtariGonder } from './anahtariGonder'
export { type Anahtarlik, anahtarla } from './anahtarlik'
export {
  type BelgeDosyaTuru,
  batchAad,
  batchFileAad,
  belgeAc,
  belgeMuhurle,
  cihazAc,
  customerAad,
  deviceAad,
  docAad,
  docFileAad,
  type MuhurlenenBelge,
  type TopluDosyaTuru,
  topluAc,
  topluMuhurle,
} from './belgeMuhru'
export {
  type AnahtarSurumu,
  bekleyenCihaz,
  CihazYok,
  cihazEkle,
  cihaziUnut,
  cihazlariOku,
  gecerliSurumler,
  type KayitliCihaz,
  sdkleriAc,
  sifirlamaCihazi,
  type YerelCihaz,
  yerelCihaz,
} from './cihaz'
export {
  baytOku,
  belgeDosyasi,
  paylas,
  pdfYukle,
  sifreliYukle,
  type TopluDosya,
  topluDosyasi,
  topluPdfYukle,
  topluSifreliYukle,
  veriAdresi,
  veriAdresindenBayt,
} from './dosya'
export { DocFileTooLarge } from './dosyaMuhru'
export { type Erteleme, ertelemeOku, ertelemeYaz, ertelemeyiSil, hatirlatma } from './hatirlatma'
export { Disari, disarida } from './kilit/disari'
export type { KilitSonucu } from './kilit/durum'
export { KilitIstegi, KilitKapisi } from './kilit/KilitKapisi'
export { type KilitBaglami, KilitSaglayici, useKilit } from './kilit/KilitSaglayici'
export { KILIT_SURELERI } from './kilit/kurallar'
export { SIFRELEME_ADIMLARI, SIFRELEME_BASLIK } from './kurtarmaIfadesi'
export { type PdfBoyu, pdfUret } from './pdf'
export type { SifreDurumu } from './sifreDurumu'
export { cihazlarAnahtari, type Sifre, useSifre, yerelAnahtari } from './useSifre'
