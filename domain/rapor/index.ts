export { farkMetni } from './tablo'
export * from './xlsx'
