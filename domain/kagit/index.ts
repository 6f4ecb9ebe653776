export { KAGIT_BOYLARI, type KagitBoyu, type KagitOlcusu } from './boylar'
export { type Html, html } from './html'
