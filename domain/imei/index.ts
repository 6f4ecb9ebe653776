export * from './etiketler'
export * from './imei'
