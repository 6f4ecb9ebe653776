export * from './bildirim'
