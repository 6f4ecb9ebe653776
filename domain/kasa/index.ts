export * from './cevaplar'
export * from './hareket'
export * from './kapanis'
export * from './sabitGider'
