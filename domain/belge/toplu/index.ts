export * from './adimlar'
export * from './kesim'
export * from './taslak'
export * from './yerine'
