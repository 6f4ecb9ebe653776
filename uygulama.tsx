/// <reference types="expo/types/metro-require" />
// Where the app begins. The router gets every screen file from here: those of guests and of the
// account at once, those of the shops as soon as the first of them is opened.
import '@expo/metro-runtime'
import { ExpoRoot } from 'expo-router'
import { renderRootComponent } from 'expo-router/build/renderRootComponent'
import { type ComponentType, use } from 'react'
import { ISLETME_DOSYALARI } from '@/shell'

const ilkDosyalar = require.context(
  './routes',
  true,
  /^\.\/(?!\(sekmeler\)\/.+\/(?!_layout)).*\.tsx?$/,
)

let yuklenen: Promise<typeof import('./isletmeRotalari')> | undefined

function isletmeRotalari() {
  yuklenen ??= import('./isletmeRotalari')
  return yuklenen
}

const isletmeEkranlari = new Map(
  ISLETME_DOSYALARI.map((dosya): [string, { default: ComponentType }] => [
    dosya,
    {
      default: function IsletmeRotasi() {
        const { default: Rota } = use(isletmeRotalari()).dosyalar(dosya)
        return <Rota />
      },
    },
  ]),
)

const dosyalar = Object.assign(
  (dosya: string) => isletmeEkranlari.get(dosya) ?? ilkDosyalar(dosya),
  ilkDosyalar,
  { keys: () => [...ilkDosyalar.keys(), ...ISLETME_DOSYALARI] },
)

renderRootComponent(() => <ExpoRoot context={dosyalar} />)
