// A shop's records: made once, whatever becomes of the connection, and readable on its own phones only.
export { icerikleriAc, icerikMuhurle, useAnahtarla } from './icerik'
export { useHatSifre } from './useHatSifre'
export { useYeniKayit } from './useYeniKayit'
