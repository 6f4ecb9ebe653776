export * from './ayOzeti'
export * from './ayOzetiDosyasi'
export * from './cevaplar'
export * from './gunSonu'
