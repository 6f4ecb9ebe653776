// Checks a freshly made Android project for what no test in a browser can see, and that what we change in packages
// is compiled at all.
import { existsSync, globSync, readFileSync } from 'node:fs'

function olmali(tamam, eksik) {
  if (tamam) return
  console.log(eksik)
  process.exitCode = 1
}

/** For any other change Android would close the app's only screen, with the cart or the form on it. */
const YASANAN_DEGISIMLER = [
  'density',
  'fontScale',
  'keyboard',
  'keyboardHidden',
  'layoutDirection',
  'locale',
  'navigation',
  'orientation',
  'screenLayout',
  'screenSize',
  'smallestScreenSize',
  'uiMode',
]

const bildirim = readFileSync('android/app/src/main/AndroidManifest.xml', 'utf8')
const yasanan = bildirim.match(/android:configChanges="([^"]*)"/)?.[1].split('|') ?? []
for (const ad of YASANAN_DEGISIMLER) {
  olmali(yasanan.includes(ad), `Android: a change of ${ad} would begin the app anew.`)
}
olmali(
  bildirim.includes('android:windowSoftInputMode="stateUnchanged|'),
  'Android: its keyboard would cover half of a sale whenever the app is opened again.',
)

// Many packages come compiled. A change of their sources would stay in node_modules, unless package.json has them built.
const { android } = JSON.parse(readFileSync('package.json', 'utf8')).expo.autolinking
function hazirGelir({ paket, telefon }) {
  if (paket === 'react-native') return true
  if (telefon === 'ios') return existsSync(`node_modules/${paket}/prebuilds/output`)
  return (
    existsSync(`node_modules/${paket}/local-maven-repo`) && !android.buildFromSource.includes(paket)
  )
}

for (const yol of globSync('patches/*.patch')) {
  const degisenler = readFileSync(yol, 'utf8').matchAll(
    /^\+\+\+ b\/node_modules\/(?<paket>(?:@[^/]+\/)?[^/]+)\/(?<telefon>android|ios|ReactAndroid|React)\//gm,
  )
  for (const { groups } of degisenler) {
    olmali(!hazirGelir(groups), `${yol}: builds take ${groups.paket} as it was compiled elsewhere.`)
  }
}
