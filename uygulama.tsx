/// <reference types="expo/types/metro-require" />
// Where the app begins. The router gets every screen file from here: those that a start may show at once, all
// others with the first of their kind that is opened.
import '@expo/metro-runtime'
import { ExpoRoot } from 'expo-router'
import { renderRootComponent } from 'expo-router/build/renderRootComponent'
import { type ComponentType, use } from 'react'
import { hazirla } from '@/crypto'
import { oturumuUyandir } from '@/session'
import { ISLETME_DOSYALARI, MISAFIR_DOSYALARI } from '@/shell'
import { simgeleriYukle } from '@/ui'

type Dosyalar = typeof import('./isletmeRotalari')

const ilkDosyalar = require.context(
  './routes',
  true,
  /^\.\/((.+\/)?_layout|\(misafir\)\/bul\/.+|[^/(]+)\.tsx?$/,
)

function sonraki(adlar: readonly string[], yukle: () => Promise<Dosyalar>) {
  let yuklenen: Promise<Dosyalar> | undefined
  let eldeki: Dosyalar | undefined
  const ekranlar = adlar.map((dosya): [string, { default: ComponentType }] => [
    dosya,
    {
      default: function SonrakiRota() {
        // Whoever waits for what is there already is kept waiting for a third of a second.
        const { default: Rota } = (eldeki ?? bekle()).dosyalar(dosya)
        return <Rota />
      },
    },
  ])
  function bekle() {
    yuklenen ??= yukle()
    return use(yuklenen)
  }
  const ondenYukle = async () => {
    eldeki = await yukle()
  }
  return { ekranlar, ondenYukle }
}

const isletme = sonraki(ISLETME_DOSYALARI, () => import('./isletmeRotalari'))
const misafir = sonraki(MISAFIR_DOSYALARI, () => import('./misafirRotalari'))
const sonrakiDosyalar = new Map([...isletme.ekranlar, ...misafir.ekranlar])

/** Who is signed in most often works in a shop. All that it takes comes while the server is asked. */
async function isletmeyeHazirlan() {
  if (await oturumuUyandir()) await Promise.all([isletme.ondenYukle(), hazirla(), simgeleriYukle()])
}
void isletmeyeHazirlan().catch(() => {})

const dosyalar = Object.assign(
  (dosya: string) => sonrakiDosyalar.get(dosya) ?? ilkDosyalar(dosya),
  ilkDosyalar,
  { keys: () => [...ilkDosyalar.keys(), ...sonrakiDosyalar.keys()] },
)

renderRootComponent(() => <ExpoRoot context={dosyalar} />)
