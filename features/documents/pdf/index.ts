export * from './baslik'
export * from './belgePdf'
