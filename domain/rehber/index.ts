export * from './rehber'
