export * from './fis'
export * from './sayfa'
export * from './sepet'
export * from './yazici'
