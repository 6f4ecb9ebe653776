export * from './baslik'
export * from './belgePdf'
export { PdfDugmesi } from './PdfDugmesi'
