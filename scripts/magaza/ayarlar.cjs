// What magaza.json must say before a build can go to the stores.
const { statSync } = require('node:fs')
const { resolve } = require('node:path')

const KOK = resolve(__dirname, '../..')

const dosya = (yol) => statSync(resolve(KOK, yol), { throwIfNoEntry: false })

const ADRES = {
  uygun: (deger) => URL.canParse(deger) && new URL(deger).protocol === 'https:',
  olmali: 'an address that begins with https://',
}
const DERLEME = {
  // More than this Google Play doesn't take.
  uygun: (deger) => Number.isInteger(deger) && deger > 0 && deger <= 2_100_000_000,
  olmali: 'a whole number above 0',
}
const DOSYA = {
  uygun: (deger) => Boolean(deger) && Boolean(dosya(deger)?.isFile()),
  olmali: 'the path of a file that exists',
}
const METIN = {
  uygun: (deger) => typeof deger === 'string' && /^\S+$/.test(deger),
  olmali: 'a text without spaces',
}
const ANAHTAR = {
  uygun: (deger) => /^[A-Za-z0-9+/]{43}=$/.test(deger),
  olmali: 'a key of 32 bytes in Base64',
}

const guncellemeli = (magaza) => Boolean(magaza.guncellemeUrl)

const ALANLAR = {
  apiUrl: ADRES,
  siteAdresi: ADRES,
  googleServicesFile: { ...DOSYA, platform: 'android' },
  androidDerleme: { ...DERLEME, platform: 'android' },
  iosDerleme: { ...DERLEME, platform: 'ios' },
  guncellemeUrl: { ...ADRES, gerekir: guncellemeli },
  guncellemeKanali: { ...METIN, gerekir: guncellemeli },
  guncellemeSertifikasi: { ...DOSYA, gerekir: guncellemeli },
  kanitAnahtari: { ...ANAHTAR, gerekir: (magaza) => Boolean(magaza.kanitAnahtari) },
  haritaUrl: ADRES,
}

/** A sentence for each field that a build for this platform's store can't go with. */
function ayarEksikleri(magaza, platform) {
  return Object.entries(ALANLAR)
    .filter(([, alan]) => !alan.platform || alan.platform === platform)
    .filter(([, alan]) => !alan.gerekir || alan.gerekir(magaza))
    .filter(([ad, alan]) => !alan.uygun(magaza[ad]))
    .map(([ad, alan]) => `${ad} in magaza.json must be ${alan.olmali}.`)
}

const PROJE = {
  android: 'android/app/src/main/AndroidManifest.xml',
  ios: 'ios/Podfile.properties.json',
}

/** The phone's project holds some settings of its own from when it was made. */
function projeEksikleri(platform) {
  const yapim = dosya(PROJE[platform])?.mtimeMs
  const yeniler = ['magaza.json', 'app.json'].filter((yol) => dosya(yol).mtimeMs > yapim)
  return yeniler.map((yol) => `${yol} has changed: run "npx expo prebuild --clean" again.`)
}

module.exports = { ayarEksikleri, projeEksikleri }
