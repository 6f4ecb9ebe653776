export { Belgeler } from './Belgeler'
