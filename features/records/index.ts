export { icerikleriAc } from './icerik'
export { ListeSayfasi } from './ListeSayfasi'
export { useHatSifre } from './useHatSifre'
export { useYeniKayit } from './yeniKayit'
