export { BelgeTakas } from './TakasSihirbaz'
