export * from './cevaplar'
export * from './form'
export * from './kapora'
