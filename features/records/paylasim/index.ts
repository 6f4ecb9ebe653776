export { PaylasDugmesi } from './PaylasDugmesi'
export { type Paylasilan, useDosyaPaylasimi } from './useDosyaPaylasimi'
