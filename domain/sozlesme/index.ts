export * from './cevaplar'
export * from './sozlesme'
