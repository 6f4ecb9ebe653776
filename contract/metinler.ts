// What phones take of this room: the table of calls, and the texts, lists and limits that screens read.
// Nothing here brings the validator along.
export * from './cagriDili'
export * from './cagrilar'
export * from './fiyat/nedenler'
export * from './rehber/nedenler'
export * from './sabitler'
