export * from './cevaplar'
export * from './sifirlama'
