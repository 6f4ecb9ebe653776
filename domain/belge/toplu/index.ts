export * from './adimlar'
export * from './kesim'
export * from './taslak'
