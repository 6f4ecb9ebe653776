import { expo } from '@/app.json'
import magaza from '@/magaza.json'
import { taklit } from './taklit.web'
import type { Sistem } from './uygulama'

export const sistem: Sistem = taklit('sistem') ?? 'android'

export const uygulamaAdi = taklit('uygulamaAdi') ?? expo.name
export const yerelSurum = taklit('yerelSurum') ?? expo.version
export const derleme = taklit('derleme') ?? null

export const yapi = {
  surum: expo.version,
  // The local server serves the app and its own interface beside each other.
  apiUrl: taklit('apiUrl') ?? `${globalThis.location?.origin ?? 'http://localhost'}/api`,
  otaKanal: taklit('otaKanal'),
  haritaUrl: magaza.haritaUrl,
}

export async function kurulumZamani(): Promise<Date> {
  const zaman = taklit('kurulumZamani')
  if (zaman === null) throw new Error('No installation time')
  return new Date(zaman ?? 0)
}
