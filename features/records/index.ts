// A shop's records: made once, whatever becomes of the connection, and readable on its own phones only.
export * from './bekleyen'
export * from './belge'
export { bildirimeHazirla } from './bildirimeHazirla'
export { icerikleriAc, icerikMuhurle, useAnahtarla } from './icerik'
// Phones and what they cost.
export * from './katalog'
export { useHatSifre } from './useHatSifre'
export { useYeniKayit } from './useYeniKayit'
