export * from './etiketler'
export * from './isTuru'
export * from './onay'
export * from './onayHedefi'
