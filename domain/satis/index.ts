export * from './fis'
export * from './sayfa'
export * from './sepet'
