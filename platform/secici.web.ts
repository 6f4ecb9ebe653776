import { disarida } from './ortu'
import type { Secilen, Secim } from './secici'
import { taklit } from './taklit.web'

const sec = (turler: string) => disarida(() => secimAc(turler))

function secimAc(turler: string): Promise<Secim<File>> {
  const giris = document.createElement('input')
  giris.type = 'file'
  giris.accept = turler
  return new Promise((resolve) => {
    giris.addEventListener('cancel', () => resolve({ canceled: true, assets: null }))
    giris.addEventListener('change', () =>
      resolve({ canceled: false, assets: [...(giris.files ?? [])] }),
    )
    giris.click()
  })
}

export function kameraIzniIste(): Promise<boolean> {
  return disarida(async () => taklit('kameraIzni') ?? true)
}

export const cekimIzniIste = kameraIzniIste

/** Gives addresses, as a phone does. */
async function adresler(turler: string): Promise<Secim<Secilen>> {
  const secim = await sec(turler)
  if (secim.canceled) return secim
  return {
    canceled: false,
    assets: secim.assets.map((dosya) => ({ uri: URL.createObjectURL(dosya) })),
  }
}

export const fotoSec = (): Promise<Secim<Secilen>> => adresler('image/*')

/** A picture file stands in for the camera's. */
export const fotoCek = fotoSec

export async function kalanFoto(): Promise<string | null> {
  return taklit('kalanFoto') ?? null
}

export const dosyaSec = (turler: string[]): Promise<Secim<Secilen>> => adresler(turler.join())
