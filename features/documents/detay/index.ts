export { BelgeDetay } from './BelgeDetay'
export { BelgeToplu } from './BelgeToplu'
