export { Belgeler } from './Belgeler'
export { listedeDegistir } from './sorgular'
