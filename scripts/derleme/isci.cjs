// Hands every file of the app to the usual worker, with its imports taken one by one.
const isci = require('@expo/metro-config/build/transform-worker/transform-worker')
const { tekTekAl } = require('./dogrudan.cjs')

const BIZIM = /^(?!.*node_modules\/).*\.tsx?$/

module.exports = {
  ...isci,
  transform(ayarlar, kok, dosya, veri, secenekler) {
    // While somebody works on the app, names move from file to file under the running builder.
    const kaynak =
      !secenekler.dev && BIZIM.test(dosya) ? Buffer.from(tekTekAl(veri.toString('utf8'))) : veri
    return isci.transform(ayarlar, kok, dosya, kaynak, secenekler)
  },
}
