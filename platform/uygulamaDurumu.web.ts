import { taklitDinle } from './taklit.web'
import type { UygulamaDurumu } from './uygulamaDurumu'

// A test moves the app itself: the pages of a headless browser never go to the background.
export function durumDinle(degisti: (durum: UygulamaDurumu) => void): () => void {
  return taklitDinle('uygulamaDurumu', degisti)
}

export function cikisDinle(cikti: (neden: string) => void): () => void {
  return taklitDinle('cikti', cikti)
}
