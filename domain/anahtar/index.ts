export * from './cevaplar'
