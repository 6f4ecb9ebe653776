export * from './gecmisYok'
export * from './okutKarari'
export * from './okutModelSec'
