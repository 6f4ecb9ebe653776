import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { CAGRILAR } from './index'

/** Where the app talks to the server. */
const ODALAR = ['features', 'session', 'shell', 'ui']

const YOLLAR = [
  // Written with `yol`, or as a plain text.
  /\byol`(\/[^`]*)`/g,
  /\bapi\.\w+(?:<.*>)?\(\s*(?:'[A-Z]+',\s*)?'(\/[^']*)'/g,
  /\{AYAR\.apiUrl\}(\/[^`]*)`/g,
]

/** The paths of a source file, each with its place. Values that are put into them read "*". */
function yollari(dosya: string): { yer: string; yol: string }[] {
  const kaynak = readFileSync(dosya, 'utf8')
  return YOLLAR.flatMap((kalip) =>
    [...kaynak.matchAll(kalip)].map(({ 1: yol = '', index }) => ({
      yer: `${dosya}:${kaynak.slice(0, index).split('\n').length}`,
      yol: yol.replace(/\$\{[^}]*\}/g, '*'),
    })),
  )
}

function listede(adres: string): boolean {
  const [dizin = '', ...sorgu] = adres.split(/[?&]/)
  const parcalar = dizin.split('/')
  const alanlar = sorgu.map((alan) => alan.replace(/=.*/, ''))
  return CAGRILAR.some((cagri) => {
    const listedeki = cagri.yol.split('/')
    return (
      listedeki.length === parcalar.length &&
      listedeki.every((ad, i) => ad.startsWith(':') || parcalar[i] === '*' || ad === parcalar[i]) &&
      alanlar.every((alan) => cagri.sorgu === '*' || cagri.sorgu.has(alan))
    )
  })
}

it('lists every call that the app makes', () => {
  const yollar = ODALAR.flatMap((oda) =>
    readdirSync(oda, { recursive: true, encoding: 'utf8' })
      .filter((ad) => /(?<!\.test)\.tsx?$/.test(ad))
      .flatMap((ad) => yollari(join(oda, ad))),
  )
  expect(yollar.length).toBeGreaterThan(150)
  expect(yollar.filter(({ yol }) => !listede(yol))).toEqual([])
})
