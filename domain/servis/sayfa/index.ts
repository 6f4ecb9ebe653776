export {
  SERVIS_ETIKET_BOYLARI,
  SERVIS_ETIKET_VARSAYILAN,
  type ServisEtiketBoyu,
  servisEtiketBoyuMu,
  servisEtiketiHtml,
} from './etiket'
export { servisFisiHtml } from './fis'
export { servisTeslimTutanagiHtml } from './tutanak'
export { servisEtiketSatirlari, servisFisSatirlari } from './yazici'
