import { gununBasi } from '../temel/istanbul'
import { AKSAM_SINIRI } from './onay'

// By when the tax plate of a new shop is to be reviewed.

const DAKIKA = 60_000
const SAAT = 60 * DAKIKA
const GUN = 24 * SAAT

type OnayHedefi = {
  /** By when the plate is to be reviewed. */
  hedef: Date
  bekleyenDk: number
  /** Negative once the time has passed. */
  kalanDk: number
  durum: 'gecti' | 'yaklasti' | 'zamaninda'
}

/** The end of the day, or noon of the next one for a plate that came in the evening. */
export function onayHedefi(gonderildi: Date, simdi: Date): OnayHedefi {
  const gonderim = gonderildi.getTime()
  const gunBasi = gununBasi(gonderim)
  const aksam = gonderim - gunBasi >= AKSAM_SINIRI * SAAT
  const hedef = gunBasi + (aksam ? GUN + 12 * SAAT : GUN - DAKIKA)
  const kalanDk = Math.floor((hedef - simdi.getTime()) / DAKIKA)
  return {
    hedef: new Date(hedef),
    bekleyenDk: Math.max(0, Math.floor((simdi.getTime() - gonderim) / DAKIKA)),
    kalanDk,
    durum: kalanDk < 0 ? 'gecti' : kalanDk < 120 ? 'yaklasti' : 'zamaninda',
  }
}

/** "45 dk", "3 sa 20 dk", "2 gün 5 sa" */
export function sureMetni(dakika: number): string {
  const dk = Math.floor(Math.abs(dakika))
  if (dk < 60) return `${dk} dk`
  const saat = Math.floor(dk / 60)
  if (saat < 24) return birimler(`${saat} sa`, dk % 60, 'dk')
  return birimler(`${Math.floor(saat / 24)} gün`, saat % 24, 'sa')
}

const birimler = (buyuk: string, kalan: number, birim: string) =>
  kalan ? `${buyuk} ${kalan} ${birim}` : buyuk
