import { useSyncExternalStore } from 'react'
import type { CalisanPaket, GuncellemeDurumu } from './guncelleme'
import { taklit, taklitDinle } from './taklit.web'

const baslangic = taklit('guncelleme')

export const guncellemeAcik = baslangic !== undefined

export const calisanPaket: CalisanPaket = { kanal: null, kimlik: null, olusturma: null }

let durum: GuncellemeDurumu = {
  baslangicSuruyor: false,
  denetliyor: false,
  iniyor: false,
  bulundu: false,
  bekliyor: false,
  indirmeHatasi: false,
  ...baslangic,
}

function dinle(degisti: () => void) {
  return taklitDinle('guncelleme', (yeni) => {
    durum = { ...durum, ...yeni }
    degisti()
  })
}

const oku = () => durum

export function useGuncelleme(): GuncellemeDurumu {
  return useSyncExternalStore(dinle, oku, oku)
}

export async function yenidenBaslat(): Promise<void> {
  window.location.reload()
}
