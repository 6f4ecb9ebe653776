// Leads an import that asks a room for one name, "@/ui#Dugme", straight to the file that has it.
const { existsSync, readFileSync } = require('node:fs')
const { dirname, resolve } = require('node:path')

const KOK = resolve(__dirname, '../..')

/** The module to which a room leads for a name; any other module as it is. */
function dogrudanYol(modul) {
  const [oda, ad] = modul.split('#')
  if (!ad || !oda.startsWith('@/')) return modul
  const veren = verenler(dosyasi(resolve(KOK, oda.slice(2)))).get(ad)
  // Without its ending, as a browser may have a file of its own.
  return veren?.replace(/\.tsx?$/, '') ?? oda
}

const BILDIRIM = /^export (?:async )?(?:function|class|const|let) (\w+)/gm
const LISTE = /^export \{([^}]*)\}(?: from '(\.[^']+)')?$/gm
const HEPSI = /^export \* from '(\.[^']+)'$/gm

const ogeler = (liste) => liste.split(',').flatMap((oge) => oge.trim() || [])

const okunanlar = new Map()

/** The files from which a module has its values, under the same names. */
function verenler(dosya) {
  const okunan = okunanlar.get(dosya)
  if (okunan) return okunan
  const veren = new Map()
  okunanlar.set(dosya, veren)
  const kaynak = readFileSync(dosya, 'utf8')
  const komsu = (yol) => verenler(dosyasi(resolve(dirname(dosya), yol)))

  for (const [, yol] of kaynak.matchAll(HEPSI)) {
    for (const [ad, yer] of komsu(yol)) veren.set(ad, yer)
  }
  for (const [, ad] of kaynak.matchAll(BILDIRIM)) veren.set(ad, dosya)
  for (const [, liste, yol] of kaynak.matchAll(LISTE)) {
    for (const oge of ogeler(liste)) {
      const [ad, yeniAd] = oge.split(' as ')
      // A name that was changed on the way exists only here.
      veren.set(yeniAd ?? ad, (yol && !yeniAd && komsu(yol).get(ad)) || dosya)
    }
  }
  return veren
}

const dosyasi = (yol) => [`${yol}.ts`, `${yol}.tsx`, `${yol}/index.ts`].find(existsSync)

module.exports = { dogrudanYol }
