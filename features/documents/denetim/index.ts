export { BelgeDenetim } from './BelgeDenetim'
