export * from './hareket'
export * from './hesap'
export * from './musteri'
