/// <reference types="expo/types/metro-require" />
// Where the app begins. The router gets every screen file from here: those that a start may show at once, all
// others with the first of their kind that is opened.
import '@expo/metro-runtime'
import { ExpoRoot } from 'expo-router'
import { renderRootComponent } from 'expo-router/build/renderRootComponent'
import { type ComponentType, use } from 'react'
import { tokenDeposu } from '@/session'
import { ISLETME_DOSYALARI, MISAFIR_DOSYALARI } from '@/shell'

type Dosyalar = typeof import('./isletmeRotalari')

const ilkDosyalar = require.context(
  './routes',
  true,
  /^\.\/((.+\/)?_layout|\(misafir\)\/bul\/.+|[^/(]+)\.tsx?$/,
)

function sonraki(adlar: readonly string[], yukle: () => Promise<Dosyalar>) {
  let yuklenen: Promise<Dosyalar> | undefined
  return adlar.map((dosya): [string, { default: ComponentType }] => [
    dosya,
    {
      default: function SonrakiRota() {
        yuklenen ??= yukle()
        const { default: Rota } = use(yuklenen).dosyalar(dosya)
        return <Rota />
      },
    },
  ])
}

// Who is signed in most often works in a shop, and its screens can load while the server is asked.
void tokenDeposu.oku().then((jeton) => (jeton ? import('./isletmeRotalari') : null)).catch(() => {})

const sonrakiDosyalar = new Map([
  ...sonraki(ISLETME_DOSYALARI, () => import('./isletmeRotalari')),
  ...sonraki(MISAFIR_DOSYALARI, () => import('./misafirRotalari')),
])

const dosyalar = Object.assign(
  (dosya: string) => sonrakiDosyalar.get(dosya) ?? ilkDosyalar(dosya),
  ilkDosyalar,
  { keys: () => [...ilkDosyalar.keys(), ...sonrakiDosyalar.keys()] },
)

renderRootComponent(() => <ExpoRoot context={dosyalar} />)
