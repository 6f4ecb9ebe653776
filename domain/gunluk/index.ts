export * from './ayRaporu'
export * from './aySonu'
export * from './cevaplar'
export * from './gunSonu'
