export { BelgeTopluAlim, BelgeTopluSatis } from './TopluFormu'
