// Customers have an entry of their own: the shop's would bring all of its screens to their phones.
export { ServisKod } from './ServisKod'
export { TamirdekiTelefonlarim } from './TamirdekiTelefonlarim'
export { TamirKaydi } from './TamirKaydi'
