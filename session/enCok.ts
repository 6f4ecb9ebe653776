import { ApiHatasi } from './apiHatasi'

/** Waits for work that may take forever, but not that long: then it counts as unanswered, and still goes on. */
export function enCok<Cevap>(ms: number, is: Promise<Cevap>): Promise<Cevap> {
  return new Promise((bitti, olmadi) => {
    const sure = setTimeout(() => olmadi(yanitGecikti()), ms)
    is.then(bitti, olmadi).finally(() => clearTimeout(sure))
  })
}

export const yanitGecikti = () =>
  new ApiHatasi(0, 'ag_hatasi', 'Sunucu zamanında yanıt vermedi. Tekrar deneyin.')
