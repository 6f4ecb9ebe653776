export { ImzaAlani } from './ImzaAlani'
export { useImzaKonusu } from './useImzaKonusu'
