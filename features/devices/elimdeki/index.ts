export { cihazAdi, type ElimdekiSatir } from './satir'
export { eldekilerAnahtari, useEldekiler, useElimdekiSatirlar } from './sorgular'
