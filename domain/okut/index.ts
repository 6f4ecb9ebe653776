export * from './okutKarari'
