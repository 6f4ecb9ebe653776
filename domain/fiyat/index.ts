export * from './cihazDurumu'
