export { type Anahtarlik, anahtarla } from './anahtarlik'
export { belgeAc, belgeMuhurle, cihazAc, topluAc, topluMuhurle } from './belgeMuhru'
export {
  baytOku,
  belgeDosyasi,
  paylas,
  pdfYukle,
  sifreliYukle,
  topluDosyasi,
  topluPdfYukle,
  topluSifreliYukle,
  veriAdresi,
} from './dosya'
export { DocFileTooLarge, dosyaSigmali } from './dosyaMuhru'
export {
  AnahtarKapisi,
  AyarlarAnahtar,
  AyarlarCihazlar,
  Sifreleme,
  SifrelemeDogrulama,
  SifrelemeKurtarma,
  SifrelemeKurulum,
  SifrelemeSifirla,
} from './ekranlar'
export { yetkiYolu } from './ekranlar/BuTelefon'
export { ertelemeOku, ertelemeYaz, hatirlatma } from './hatirlatma'
export { Disari } from './kilit/disari'
export { KilitKapisi } from './kilit/KilitKapisi'
export { KilitSaglayici, useKilit, useKilitSerbest } from './kilit/KilitSaglayici'
export { KILIT_SURELERI } from './kilit/kurallar'
export { PAROLA_YERI } from './kilit/parola'
export { SIFRELEME_ADIMLARI, SIFRELEME_BASLIK } from './kurtarmaIfadesi'
export type { SifreDurumu } from './sifreDurumu'
export { useSifre } from './useSifre'
