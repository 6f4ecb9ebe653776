export { BelgeTakas } from './TakasFormu'
