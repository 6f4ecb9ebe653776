export * from './sayfa'
