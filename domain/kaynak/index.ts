export * from './kaynak'
