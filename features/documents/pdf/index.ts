export { type Baski, baskiHazirla, metinBasliklari } from './baslik'
export * from './belgePdf'
export { PdfDugmesi } from './PdfDugmesi'
