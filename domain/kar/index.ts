export * from './cevaplar'
export * from './kar'
