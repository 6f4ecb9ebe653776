export { farkMetni } from './tablo'
export * from './xlsx'
export { crc32, zipOku, zipStored } from './zip'
