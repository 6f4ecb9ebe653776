export { Kapora } from './Kapora'
export { KaporaAyrinti } from './KaporaAyrinti'
export { KaporaYeni } from './KaporaYeni'
export { useKaporalar } from './sorgular'
