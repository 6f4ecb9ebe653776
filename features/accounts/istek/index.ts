export { Istek } from './Istek'
export { IstekAyrinti } from './IstekAyrinti'
export { IstekYeni } from './IstekYeni'
