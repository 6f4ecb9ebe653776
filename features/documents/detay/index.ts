export { BelgeDetay } from './BelgeDetay'
export { BelgeToplu } from './BelgeToplu'
export { useToplu } from './sorgular'
