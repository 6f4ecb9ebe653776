export { ImzaAlani } from './ImzaAlani'
