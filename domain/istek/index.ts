export * from './cevaplar'
export * from './eslesme'
export * from './form'
export * from './istek'
