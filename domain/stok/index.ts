export * from './barkod'
export * from './eldekiler'
