export * from './acikIsler'
