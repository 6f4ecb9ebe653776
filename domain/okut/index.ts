export * from './okutKarari'
export * from './okutModelSec'
