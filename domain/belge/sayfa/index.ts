export { type BelgeGirdisi, NETWORK_RESULT_TEXT, tradeDocHtml } from './belge'
export { degisenParcalar, garantiMetni, scoreText, sifirMi } from './cihazSozleri'
export {
  auditCsv,
  auditReportHtml,
  type DenetimBilgisi,
  type DenetimGirdisi,
} from './denetim'
export * from './onayMetinleri'
export type { ShopHeader } from './ortak'
export {
  NETWORK_RESULT_SHORT,
  type TopluGirdisi,
  tradeBatchHtml,
} from './toplu'
export { LEGAL_TITLE_FALLBACK, type MetinBasliklari } from './yasalMetin'
