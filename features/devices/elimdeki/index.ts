export { cihazAdi, type ElimdekiSatir, siraAnahtari } from './satir'
export { eldekilerAnahtari, useEldekiler, useElimdekiSatirlar } from './sorgular'
