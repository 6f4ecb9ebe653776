export { DenemeBelge } from './DenemeBelge'
export { useDenemeGorenler } from './useDenemeGorenler'
