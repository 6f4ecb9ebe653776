export { BekleyenMusteri } from './BekleyenMusteri'
export {
  type AcilanEslesme,
  type AcilanIstek,
  type IstekListesi,
  istekAnahtari,
  useAcikIstekler,
  useBekleyenMusteriler,
  useEslesenCihazlar,
  useIstekKapat,
  useIstekler,
  useUyanSayilari,
} from './sorgular'
