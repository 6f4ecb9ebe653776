export { cihazAdi, type ElimdekiSatir, siraAnahtari } from './satir'
export { useEldekiler, useElimdekiSatirlar } from './sorgular'
