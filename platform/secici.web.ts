import { disarida } from './ortu'
import type { SecilenDosya, SecilenFoto, Secim } from './secici'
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

export async function fotoSec(): Promise<Secim<SecilenFoto>> {
  const secim = await sec('image/*')
  if (secim.canceled) return secim
  const assets = secim.assets.map((dosya) => ({
    uri: URL.createObjectURL(dosya),
    fileSize: dosya.size,
  }))
  return { canceled: false, assets }
}

/** A picture file stands in for the camera's. */
export const fotoCek = fotoSec

export async function kalanFoto(_: number, zamandan: number | null): Promise<string | null> {
  return (zamandan !== null && taklit('kalanFoto')) || null
}

export async function dosyaSec(turler: string[]): Promise<Secim<SecilenDosya>> {
  const secim = await sec(turler.join())
  if (secim.canceled) return secim
  const assets = secim.assets.map((dosya) => ({
    uri: URL.createObjectURL(dosya),
    size: dosya.size,
  }))
  return { canceled: false, assets }
}
