export { Belgeler } from './Belgeler'
export { listedeDegistir, useBelgeleriKapat } from './sorgular'
