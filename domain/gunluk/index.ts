export * from './gunOzeti'
