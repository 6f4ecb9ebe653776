export * from './sozlesme'
