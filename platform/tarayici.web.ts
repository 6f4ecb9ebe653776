import { disAdresiDenetle, WEB_ADRESI } from './disAdres'
import { disarida, ortuKalkinca } from './ortu'
import { taklitAcildi } from './taklit.web'
import type { GirisSonucu } from './tarayici'

async function ac(adres: string) {
  taklitAcildi(adres)
  window.open(adres, '_blank', 'noopener')
}

export async function disariAc(adres: string): Promise<void> {
  disAdresiDenetle(adres)
  await ortuKalkinca(() => ac(adres))
}

export async function ayarlariAc(): Promise<void> {}

export async function tarayiciAc(adres: string): Promise<void> {
  disAdresiDenetle(adres, WEB_ADRESI)
  await disarida(() => ac(adres))
}

/**
 * A browser can't open the return address, so the provider page of the local server hands it over:
 * `opener.postMessage({ donus: 'varnocu://oauth?kod=…' }, location.origin)`.
 */
export async function girisOturumu(adres: string, donus: string): Promise<GirisSonucu> {
  disAdresiDenetle(adres, WEB_ADRESI)
  const pencere = window.open(adres, 'giris', 'popup,width=480,height=640')
  if (!pencere) throw new Error('The browser blocked the sign-in window')

  return new Promise((resolve) => {
    function bitir(sonuc: GirisSonucu) {
      clearInterval(kapanisBekcisi)
      window.removeEventListener('message', mesajGeldi)
      pencere?.close()
      resolve(sonuc)
    }
    function mesajGeldi({ origin, source, data }: MessageEvent) {
      if (origin !== window.location.origin || source !== pencere) return
      if (typeof data?.donus !== 'string' || !data.donus.startsWith(donus)) return
      bitir({ type: 'success', url: data.donus })
    }
    window.addEventListener('message', mesajGeldi)
    // Closing a window tells its opener nothing, and the page's message may still be on its way.
    let kapali = false
    const kapanisBekcisi = setInterval(() => {
      if (kapali) bitir({ type: 'cancel' })
      kapali = pencere.closed
    }, 300)
  })
}
