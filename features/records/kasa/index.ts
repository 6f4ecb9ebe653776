export { kasaAnahtari } from './anahtar'
export { isaretli } from './isaretli'
export { KasayaIsle, useKasayaIslenir } from './KasayaIsle'
export { OdemeSecimi } from './OdemeSecimi'
