export * from './bildirim'
export * from './cevaplar'
