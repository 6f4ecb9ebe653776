export { PaylasDugmesi } from './PaylasDugmesi'
export { RaporPaylas } from './RaporPaylas'
export { type Paylasilan, useDosyaPaylasimi } from './useDosyaPaylasimi'
