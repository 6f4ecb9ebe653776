export * from './barkod'
