// What differs between builds comes from magaza.json; the README explains its fields.
const magaza = require('./magaza.json')
const { ayarEksikleri, projeEksikleri } = require('./scripts/magaza/ayarlar.cjs')

// The server of a build that is only tried out, as `npm start -- --ag` names it.
const { API_URL } = process.env

const secenek = (ad) => process.argv[process.argv.indexOf(ad) + 1]

/** Only a release build makes its bundle this way. */
if (process.argv.includes('export:embed') && secenek('--dev') === 'false' && !API_URL) {
  const platform = secenek('--platform')
  const eksikler = [...ayarEksikleri(magaza, platform), ...projeEksikleri(platform)]
  if (eksikler.length > 0) {
    // Xcode lists lines that begin like this among the build's errors.
    for (const eksik of eksikler) process.stderr.write(`error: ${eksik}\n`)
    process.exit(1)
  }
}

// crypto/ and domain/ know nothing of the app around them, so they find their settings in the environment.
process.env.EXPO_PUBLIC_ADMIN_EVIDENCE_PUBLIC_KEY ||= magaza.kanitAnahtari
// The local server writes the example's address, so builds for it do as well.
process.env.EXPO_PUBLIC_SITE_ADRESI ??= API_URL ? '' : magaza.siteAdresi

module.exports = ({ config }) => ({
  ...config,
  ios: {
    ...config.ios,
    appleTeamId: magaza.appleTakimi || undefined,
    buildNumber: String(magaza.iosDerleme || 1),
  },
  android: {
    ...config.android,
    versionCode: magaza.androidDerleme || 1,
    googleServicesFile: magaza.googleServicesFile || undefined,
  },
  // Every build works it out from its phone modules. Updates reach only installations that have the same.
  runtimeVersion: { policy: 'fingerprint' },
  updates:
    magaza.guncellemeUrl && magaza.guncellemeSertifikasi
      ? {
          url: magaza.guncellemeUrl,
          requestHeaders: { 'expo-channel-name': magaza.guncellemeKanali },
          // Phones run only what was signed with the key of this certificate.
          codeSigningCertificate: magaza.guncellemeSertifikasi,
          codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
        }
      : { enabled: false },
  extra: {
    ...config.extra,
    apiUrl: API_URL || magaza.apiUrl || undefined,
    otaKanal: magaza.guncellemeKanali,
    haritaUrl: magaza.haritaUrl,
  },
})
