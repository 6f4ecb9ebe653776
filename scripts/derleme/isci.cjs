/**
 * A room is entered through its index file, which leads to every file of the room. A bundle that did the same
 * would have the first screen load and run all of them. So when the app is built, each import asks for the one
 * name that it takes, and `dogrudan.cjs` finds the file that has it.
 */
const isci = require('@expo/metro-config/build/transform-worker/transform-worker')

const BIZIM = /^(?!.*node_modules\/).*\.tsx?$/
const ALMA = /^import \{([^}]*)\} from '(@\/(?:features\/)?\w+)'$/gm

/** Leaves each line of the file where it was. Types go, as they come to nothing anyway. */
function tekTekAl(kaynak) {
  return kaynak.replace(ALMA, (satir, liste, oda) => {
    const almalar = liste
      .split(',')
      .map((oge) => oge.trim())
      .filter((oge) => oge && !oge.startsWith('type '))
      .map((oge) => `import { ${oge} } from '${oda}#${oge.split(' ')[0]}'`)
    return almalar.join(';') + satir.replace(/[^\n]/g, '')
  })
}

module.exports = {
  ...isci,
  transform(ayarlar, kok, dosya, veri, secenekler) {
    // While somebody works on the app, names move from file to file under the running builder.
    const kaynak =
      !secenekler.dev && BIZIM.test(dosya) ? Buffer.from(tekTekAl(veri.toString('utf8'))) : veri
    return isci.transform(ayarlar, kok, dosya, kaynak, secenekler)
  },
}
