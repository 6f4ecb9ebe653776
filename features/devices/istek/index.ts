export { BekleyenMusteri } from './BekleyenMusteri'
export {
  type AcilanEslesme,
  type AcilanIstek,
  istekAnahtari,
  useAcikIstekler,
  useBekleyenMusteriler,
  useEslesenCihazlar,
  useIstekKapat,
  useIstekler,
  useUyanSayilari,
} from './sorgular'
