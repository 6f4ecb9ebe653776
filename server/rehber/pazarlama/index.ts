// The rules of what the operator writes to listed shops. Campaigns themselves run in the back office.
export { istanbulYerelAn, istanbulYerelDeger } from '../istanbul'
export * from './eposta'
export * from './gonderim'
export * from './metin'
export * from './ret'
