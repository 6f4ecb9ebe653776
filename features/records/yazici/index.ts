export { useYazici, useYaziciKaydet } from './useYazici'
export { Gonderildi, YaziciDugmesi } from './YaziciDugmesi'
