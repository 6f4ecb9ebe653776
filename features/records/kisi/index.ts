export { AD_ALANI, TELEFON_ALANI } from './alanlar'
export { aramaSatiri } from './aramaSatiri'
export { KisiKapisi } from './KisiKapisi'
export { useMesajSatirlari } from './useMesajSatirlari'
