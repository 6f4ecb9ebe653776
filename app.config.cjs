// What differs between builds comes from magaza.json; the README explains its fields.
const magaza = require('./magaza.json')

// The server of a build that is only tried out, as `npm start -- --ag` names it.
const { API_URL } = process.env

const secenek = (ad) => process.argv[process.argv.indexOf(ad) + 1]

/** Only a release build makes its bundle this way. */
if (process.argv.includes('export:embed') && secenek('--dev') === 'false' && !API_URL) {
  const gereksiz = secenek('--platform') === 'ios' ? /^(android|google|kanit)/ : /^(ios|kanit)/
  const eksikler = Object.keys(magaza).filter((ad) => !magaza[ad] && !gereksiz.test(ad))
  if (eksikler.length > 0) {
    process.stderr.write(`A build for the store needs ${eksikler.join(', ')} in magaza.json.\n`)
    process.exit(1)
  }
}

// crypto/ and domain/ know nothing of the app around them, so they find their settings in the environment.
process.env.EXPO_PUBLIC_ADMIN_EVIDENCE_PUBLIC_KEY ||= magaza.kanitAnahtari
// The local server writes the example's address, so builds for it do as well.
process.env.EXPO_PUBLIC_SITE_ADRESI ??= API_URL ? '' : magaza.siteAdresi

module.exports = ({ config }) => ({
  ...config,
  ios: { ...config.ios, buildNumber: String(magaza.iosDerleme || 1) },
  android: {
    ...config.android,
    versionCode: magaza.androidDerleme || 1,
    googleServicesFile: magaza.googleServicesFile || undefined,
  },
  runtimeVersion: magaza.runtimeVersion || undefined,
  updates: magaza.guncellemeUrl
    ? {
        url: magaza.guncellemeUrl,
        requestHeaders: { 'expo-channel-name': magaza.guncellemeKanali },
      }
    : { enabled: false },
  extra: {
    ...config.extra,
    apiUrl: API_URL || magaza.apiUrl || undefined,
    otaKanal: magaza.guncellemeKanali,
    haritaUrl: magaza.haritaUrl,
  },
})
