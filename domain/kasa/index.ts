export * from './cevaplar'
export * from './gunSonu'
export * from './hareket'
export * from './sabitGider'
