export { BelgeTopluAlim, BelgeTopluSatis } from './TopluSihirbaz'
