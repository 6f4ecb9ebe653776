// The texts, lists and limits that screens read. Nothing here brings the validator along.
export * from './fiyat/nedenler'
export * from './rehber/nedenler'
export * from './sabitler'
